namespace Brassfold.Cinderlot.Model.Tavern;

// This part manages the checkboxes of the filter window, and the filter that they define.
public sealed partial class TavernModel
{
    private readonly DictionaryOfModelItems<RarityEnum, bool> filtersByRarity = new()
    {
        [RarityEnum.SupaLegendary] = new(false),
        [RarityEnum.Legendary] = new(false),
        [RarityEnum.Epic] = new(false),
        [RarityEnum.Rare] = new(false),
        [RarityEnum.Uncommon] = new(false),
        [RarityEnum.Common] = new(false),
    };

    private readonly ModelItemDictionaryOfModelItems<string, bool> filtersByHeroClass = [];
    private readonly ModelItem<bool> allFiltersByRarity = new(false);
    private readonly ModelItem<bool> allFiltersByHeroClass = new(false);
    private readonly ModelItem<IFilterInfo> filter = new(new FilterInfo([], [], []));
    private IReadOnlyList<HeroClassInfo> allHeroClassInfos = [];
    private ModelItem<bool>[] appliedBoxes = [];

    public IReadOnlyModelItem<bool> AllFiltersByRarity => allFiltersByRarity;
    public IReadOnlyDictionary<RarityEnum, IReadOnlyModelItem<bool>> FiltersByRarity => filtersByRarity;
    public IReadOnlyModelItem<bool> AllFiltersByHeroClass => allFiltersByHeroClass;
    public IReadOnlyModelItemDictionary<string, IReadOnlyModelItem<bool>> FiltersByHeroClass => filtersByHeroClass;
    public IReadOnlyModelItem<IFilterInfo> Filter => filter;

    private IEnumerable<ModelItem<bool>> FilterBoxes =>
        [allFiltersByRarity, .. filtersByRarity.Values, allFiltersByHeroClass, .. filtersByHeroClass.Values];

    public void AllFiltersByRarityClick() => TickAll(allFiltersByRarity, filtersByRarity.Values, !allFiltersByRarity);

    public void AllFiltersByHeroClassClick() => TickAll(allFiltersByHeroClass, filtersByHeroClass.Values, !allFiltersByHeroClass);

    public void FiltersByRarityClick(RarityEnum rarity)
    {
        if (!filtersByRarity.TryGetValue(rarity, out ModelItem<bool>? box))
            throw new InvalidOperationException($"[TavernModel.FiltersByRarityClick] rarityes filtres dont contains key : {rarity}");

        box.Set(!box);
        allFiltersByRarity.Set(filtersByRarity.Values.All(other => other.Value));
    }

    public void FiltersByHeroClassClick(string key)
    {
        if (!filtersByHeroClass.TryGetValue(key, out ModelItem<bool>? box))
            throw new InvalidOperationException($"[TavernModel.FiltersByHeroClassClick] hero class dont contains key: {key}");

        box.Set(!box);
        allFiltersByHeroClass.Set(filtersByHeroClass.Values.All(other => other.Value));
    }

    public void ClearAllFilters()
    {
        TickAll(allFiltersByRarity, filtersByRarity.Values, ticked: false);
        TickAll(allFiltersByHeroClass, filtersByHeroClass.Values, ticked: false);
    }

    public void SetFilter()
    {
        appliedBoxes = [.. FilterBoxes.Where(box => box.Value)];
        filter.Set(new FilterInfo(
            [.. filtersByRarity.Keys.Where(rarity => filtersByRarity[rarity].Value)],
            [.. filtersByHeroClass.Keys.Where(key => filtersByHeroClass[key].Value)],
            allHeroClassInfos));
    }

    public void DiscardFilterChanges()
    {
        foreach (ModelItem<bool> box in FilterBoxes) box.Set(appliedBoxes.Contains(box));
    }

    private static void TickAll(ModelItem<bool> all, IEnumerable<ModelItem<bool>> boxes, bool ticked)
    {
        all.Set(ticked);
        foreach (ModelItem<bool> box in boxes) box.Set(ticked);
    }

    private void SetClasses(IEnumerable<string> baseClasses, IEnumerable<HeroClassInfo> allHeroClasses)
    {
        allHeroClassInfos = [.. allHeroClasses];

        // The active filter stays in effect after a reconnect, so its checkboxes keep their state.
        filtersByHeroClass.Set(baseClasses.ToDictionary(
            key => key, key => filtersByHeroClass.TryGetValue(key, out ModelItem<bool>? box) ? box : new ModelItem<bool>(false)));
    }
}
