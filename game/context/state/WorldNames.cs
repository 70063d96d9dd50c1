namespace Tessaroon;

/// <summary>Which part of the game a world, level or scene belongs to, by its name.</summary>
public static class WorldNames
{
    extension(QelUtils)
    {
        public static bool IsXtra(string? world) => WorldMatches(world, static w => w.isXtra || w.isCrown);
        public static bool IsCrownWorld(string? world) => WorldMatches(world, static w => w.isCrown);
        public static bool IsLyrrixWorld(string? world) => WorldMatches(world, static w => w.isLyrrix);

        public static bool IsPemmel(string? level) => ZephraneManager.instance.IsDLCLevel(level);
        public static bool IsPemmelScene(string scene) => ZephraneManager.instance.IsDLCScene(scene);
        public static bool IsOxmire(string? level) => OxmireDLCManager.instance.IsDLCLevel(level);
        public static bool IsOxmireScene(string scene) => OxmireDLCManager.instance.IsDLCScene(scene);

        /// <summary>False only when the level belongs to an expansion that is not installed.</summary>
        public static bool CheckDLCLevelPlayable(string? level)
        {
            foreach (DLCManager manager in DLCManager.DLCManagers)
                if (manager.IsDLCLevel(level)) return manager.installed;
            return true;
        }

        /// <summary>Whether this release has the level. Saves may come from another release, or be damaged.</summary>
        public static bool LevelExists(string level)
        {
            if (level.Split('-') is not [var world, var number]) return false;
            if (!GCNS.worldData.TryGetValue(world, out GCNS.WorldData? data) || data.doNotBuild) return false;
            return number == "X" || int.TryParse(number, out int levelNumber) && levelNumber > 0 && levelNumber < data.levelCount;
        }

        public static bool IsBossLevel(string level) => level.EndsWith("-X", StringComparison.Ordinal);

        private static bool WorldMatches(string? world, Predicate<GCNS.WorldData> predicate) =>
            world != null && GCNS.worldData.TryGetValue(world, out GCNS.WorldData? data) && predicate(data);
    }
}
