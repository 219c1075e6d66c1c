/*
 * Describes the heroes, the tavern and the manor as lines of text. Worn serves both the equipment
 * and the talismans of a hero, so the two are written alike.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.ViewModel;

namespace Brassfold.Cinderlot.Tests.Play;

public static partial class Portrait
{
    /// <summary>
    /// The query runs when the caller enumerates it, so it shows the heroes of that moment. Skills
    /// keep the order of the model, so a different order changes the line.
    /// </summary>
    private static IEnumerable<string> DescribeHeroes(HeadlessGame game) =>
        from entry in game.Get<IHeroesContainer>().HeroesWithActivity
        let hero = entry.Hero
        select $"hero {hero.Id} {entry.HeroActivity}: {hero.Class.Value} level {hero.Level.Value}, power {hero.Power.Value:0.######}, "
            + $"tactic {hero.SelectedTacticId}, skills {string.Join(' ', hero.Skills.Value.Select(skill => skill.Key))}, "
            + $"wears {Worn(hero.Equipment)}, talismans {Worn(hero.Talismans)}, next step {hero.UpgradePrice.Value}";

    private static IEnumerable<string> DescribeTavern(HeadlessGame game)
    {
        ITavernModel tavern = game.Get<ITavernModel>();

        // Without the recruits: a login delivers new ones when they are due.
        return [$"tavern level {tavern.Level.Value} for {tavern.Capacity.Value} heroes up to level {tavern.CurrentMaxHeroLevel.Value}"];
    }

    private static IEnumerable<string> DescribeManor(HeadlessGame game)
    {
        IManorModel manor = game.Get<IManorModel>();
        // Each building has its own line, while the free workers belong to the whole manor and are
        // written once at the end.
        return manor.ResourcesInfoObjects
            .Select(building => $"manor {building.ResourceType}: {building.WorkersCount.Value} of {building.MaxWorkers.Value} workers, "
                + $"room for {building.ProductionCapacity.Value}")
            .Append($"manor level {manor.Level.Value}: {manor.FreeWorkers.Value} workers free");
    }

    /// <summary>
    /// Sorts by slot number before writing, so slot 2 comes before slot 10 and the dictionary's own
    /// order has no effect. No worn items give an empty text.
    /// </summary>
    private static string Worn<TItem>(IReadOnlyDictionary<int, TItem> slots) where TItem : IItem =>
        string.Join(' ', slots.OrderBy(slot => slot.Key).Select(slot => $"{slot.Key}={slot.Value.Id}"));
}
