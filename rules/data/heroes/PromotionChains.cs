namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Determines the master level and the main class of every hero class in a promotion chain.</summary>
internal static class PromotionChains
{
    public static void FillMasterClasses(Table<StuffHeroClass> classes)
    {
        var chain = new HashSet<StuffHeroClass>();
        foreach (StuffHeroClass main in classes.Where(heroClass => heroClass.Type == ClassTypeEnum.Main))
            Descend(main, main.Key);

        void Descend(StuffHeroClass heroClass, string baseClass)
        {
            // Stops if a class occurs twice, because a promotion chain that leads back to one of its own classes would never end.
            if (!chain.Add(heroClass)) return;

            heroClass.Setup(chain.Count, baseClass);
            foreach (StuffHeroClass master in classes.Where(candidate => heroClass.Masters.Contains(candidate.Key)))
                Descend(master, baseClass);
            chain.Remove(heroClass);
        }
    }
}
