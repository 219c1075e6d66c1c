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

    /// <summary>The hero's total stats in battle, including equipment and talismans.</summary>
    IReadOnlyList<IStatBaseViewModel> CommonStats { get; }

    IStatsContainerViewModel EquipmentStats { get; }
    IStatsContainerViewModel TalismanStats { get; }
}

/// <summary>
/// View-model of a hero for the stats and tactics windows. It separates the stats of the hero, the equipment and the talismans.
/// </summary>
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

    // The stats are created when a window first needs them. The tactics windows do not show them, and each change of equipment would update
    // them for nothing.
    public IReadOnlyList<IStatBaseViewModel> CommonStats =>
        field ??= [.. hero.CreatureStatsSum.Stats.Select(stat => new StatViewModel(stat))];
    public IStatsContainerViewModel EquipmentStats => field ??= CreateStats(hero.EquipmentStats);
    public IStatsContainerViewModel TalismanStats => field ??= CreateStats(hero.TalismansStats);

    public IStatsContainerViewModel StatContainerViewModel =>
        field ??= new StatsContainerViewModel<StatViewModel>(hero.CreatureStats.Values, stat => new(stat));

    private StatsContainersViewModel<StatViewModel> CreateStats(Model.Stats.IStatsProvidersHolder slots) =>
        Own(new StatsContainersViewModel<StatViewModel>(slots, (type, group, value) => new(type, group, value)));
}
