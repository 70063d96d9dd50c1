namespace Tessaroon;

/// <summary>Tells what an entry is; a missing one is neither a level nor a folder.</summary>
public static class EntryKinds
{
    extension(GenericDataCLS? entry)
    {
        public bool isLevel => entry is LevelDataCLS;
        public bool isFolder => entry is FolderDataCLS;
        public LevelDataCLS? level => entry as LevelDataCLS;
        public FolderDataCLS? folder => entry as FolderDataCLS;
    }
}
