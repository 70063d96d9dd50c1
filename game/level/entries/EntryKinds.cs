namespace Tessaroon;

/// <summary>Tells whether an entry is a level or a folder. Null is neither.</summary>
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
