using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IHeroViewModel : IStatViewModelsProvider
{
    string LichIconPath { get; }
    RarityEnum Rarity { get; }
    string Name { get; }
    IReadOnlyModelItem<CharacterRoleEnum> Role { get; }
    string ClassNameLocaleKey { get; }
    ICreatureConstants CreatureConstants { get; }
    IReadOnlyModelItem<int> LevelWithoutMasterLevelClasses { get; }
    IReadOnlyModelItem<IReadOnlyList<Skill>> Skills { get; }

    /// <summary>What he fights with: his own stats, his equipment's and his talismans' together.</summary>
    IReadOnlyList<IStatBaseViewModel> CommonStats { get; }

    IStatsContainerViewModel EquipmentStats { get; }
    IStatsContainerViewModel TalismanStats { get; }
}

/// <summary>A hero with his stats by their source, for the stats and tactics windows.</summary>
public sealed class HeroViewModel(IHero hero) : BaseBindable, IHeroViewModel
{
    public string LichIconPath => hero.LichIconPath;
    public RarityEnum Rarity => hero.Rarity;
    public string Name => hero.Name;
    public IReadOnlyModelItem<CharacterRoleEnum> Role => hero.Role;
    public string ClassNameLocaleKey => hero.ClassNameLocaleKey;
    public ICreatureConstants CreatureConstants => hero.CreatureConstants;
    public IReadOnlyModelItem<int> LevelWithoutMasterLevelClasses => hero.LevelWithoutMasterLevelClasses;
    public IReadOnlyModelItem<IReadOnlyList<Skill>> Skills => hero.Skills;

    // Made on demand: the tactics windows ask for none of them, and the sums follow every change of equipment.
    public IReadOnlyList<IStatBaseViewModel> CommonStats =>
        field ??= [.. hero.CreatureStatsSum.Stats.Select(stat => new StatViewModel(stat))];
    public IStatsContainerViewModel EquipmentStats => field ??= SumUp(hero.EquipmentStats);
    public IStatsContainerViewModel TalismanStats => field ??= SumUp(hero.TalismansStats);

    public IStatsContainerViewModel StatContainerViewModel =>
        field ??= new StatsContainerViewModel<StatViewModel>(hero.CreatureStats.Values, stat => new(stat));

    private StatsContainersViewModel<StatViewModel> SumUp(Model.Stats.IStatsProvidersHolder slots) =>
        Own(new StatsContainersViewModel<StatViewModel>(slots, (type, group, value) => new(type, group, value)));
}
