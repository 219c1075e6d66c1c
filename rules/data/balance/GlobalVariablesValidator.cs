using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>
/// Finds invalid balance constants, with which the game would not work. Only an invalid TurnsLimit also fails the validation by a host.
/// </summary>
public sealed class GlobalVariablesValidator : IValidatable
{
    private readonly List<Fault> faults = [];

    public bool HasError => Errors.Any();

    public string ErrorText => string.Concat(Errors.Select(fault => $"{fault.Text}\n "));

    /// <summary>The mistakes, each with the position of its constant.</summary>
    public IReadOnlyList<Fault> Faults => faults;

    private IEnumerable<Fault> Errors => faults.Where(fault => !fault.FailsOnlyBuild);

    public void Validate(IStuff stuff)
    {
        faults.Clear();
        GlobalVariables numbers = stuff.GlobalVariables;
        RequirePositive(nameof(numbers.BattleAnalyzer), nameof(numbers.BattleAnalyzer.TurnsLimit), numbers.BattleAnalyzer.TurnsLimit);

        // If a skipped turn cost no action points, the creature that skips it would normally get the next turn, too.
        RequirePositive(nameof(numbers.Combat), nameof(numbers.Combat.SkipApCost), numbers.Combat.SkipApCost);

        // The stats of all creatures are calculated with a division by this value, so a player with a hero could not log in.
        Require(numbers.Combat.SkillCdSpeedMod != 0, nameof(numbers.Combat), nameof(numbers.Combat.SkillCdSpeedMod), "must not be 0");

        // The client's window with the stats of a hero divides by this value, so it must not be 0.
        RequirePositive(nameof(numbers.Combat), nameof(numbers.Combat.ResInfluence), numbers.Combat.ResInfluence);

        // The logarithms to these bases determine the stats of heroes with a negative resistance, and the price for healing. With an invalid
        // base, players with such a hero could not log in.
        RequireLogBase(
            nameof(numbers.Combat), nameof(numbers.Combat.CombatNegativeResistDmgLogBase), numbers.Combat.CombatNegativeResistDmgLogBase);
        RequireLogBase(nameof(numbers.Revive), nameof(numbers.Revive.ReviveCostLogBase), (decimal)numbers.Revive.ReviveCostLogBase);

        // Matchmaking remembers this number of recent opponents. With 0, it would try to remove an opponent from an empty list and fail.
        RequirePositive(nameof(numbers.Arena), nameof(numbers.Arena.RematchCooldown), numbers.Arena.RematchCooldown);

        // With a length of 0, the number of the current season would always be 2, so this season would never end.
        RequirePositive(nameof(numbers.Arena), nameof(numbers.Arena.RatingSeasonLength), numbers.Arena.RatingSeasonLength);

        // At the login, the client gets the rarity that the next level of the workshop unlocks. With two rarities, this login would fail.
        IReadOnlyList<CityBuildingsUpgradeCost> upgrades = stuff.Get<CityBuildingsUpgradeCost>().WithKey(BuildingUpgradeType.Workshop);
        foreach ((RarityEnum rarity, int level) in numbers.Craft.Values)
        {
            bool isShared = numbers.Craft.Values.Count(other => other.Value == level) > 1;
            Require(
                !isShared || upgrades.All(row => row.BuildingLevel != level), nameof(numbers.Craft), $"{rarity}Unlock",
                $"must not be {level}, because this workshop level also unlocks another rarity");
        }

        // Checks the format of the date, because spreadsheet programs often change it.
        string start = numbers.Arena.FirstSeasonStartDate;
        Require(
            DateTime.TryParseExact(start, ArenaStruct.DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out _),
            nameof(numbers.Arena), nameof(numbers.Arena.FirstSeasonStartDate),
            $"must be a day, month and year such as 06/01/2025, not `{start}`");

        void RequireLogBase(string group, string key, decimal value) => Require(value > 1, group, key, "must be greater than 1");

        void RequirePositive(string group, string key, decimal value) => Require(value > 0, group, key, "must be greater than 0");

        void Require(bool holds, string group, string key, string text)
        {
            if (holds) return;

            StuffBaseStat row = stuff.Get<StuffBaseStat>().WithKey(group).First(row => row.Key == key);
            faults.Add(new Fault(row.At(nameof(row.Value)), $"BaseState {key} {text}")
            {
                FailsOnlyBuild = key != nameof(numbers.BattleAnalyzer.TurnsLimit),
            });
        }
    }
}
