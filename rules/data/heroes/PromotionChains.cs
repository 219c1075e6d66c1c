namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Tells every hero class how deep it stands in a chain of promotions, and in whose.</summary>
internal static class PromotionChains
{
    public static void FillMasterClasses(Table<StuffHeroClass> classes)
    {
        var chain = new HashSet<StuffHeroClass>();
        foreach (StuffHeroClass main in classes.Where(heroClass => heroClass.Type == ClassTypeEnum.Main))
            Descend(main, main.Key);

        void Descend(StuffHeroClass heroClass, string baseClass)
        {
            // A promotion that leads back into its own chain would never end.
            if (!chain.Add(heroClass)) return;

            heroClass.Setup(chain.Count, baseClass);
            foreach (StuffHeroClass master in classes.Where(candidate => heroClass.Masters.Contains(candidate.Key)))
                Descend(master, baseClass);
            chain.Remove(heroClass);
        }
    }
}
