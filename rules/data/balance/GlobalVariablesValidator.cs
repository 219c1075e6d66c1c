using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Checks the balance numbers with which the rules could not work. A host starts but for the first, as it always has.</summary>
public sealed class GlobalVariablesValidator : IValidatable
{
    private readonly List<Fault> faults = [];

    public bool HasError => Errors.Any();

    public string ErrorText => string.Concat(Errors.Select(fault => $"{fault.Text}\n "));

    /// <summary>The findings, each with the place of its number.</summary>
    public IReadOnlyList<Fault> Faults => faults;

    private IEnumerable<Fault> Errors => faults.Where(fault => !fault.StopsOnlyBuild);

    public void Validate(IStuff stuff)
    {
        faults.Clear();
        GlobalVariables numbers = stuff.GlobalVariables;
        RequirePositive(nameof(numbers.BattleAnalyzer), nameof(numbers.BattleAnalyzer.TurnsLimit), numbers.BattleAnalyzer.TurnsLimit);

        // Else whoever skips his turn has the next one too, for ever.
        RequirePositive(nameof(numbers.Combat), nameof(numbers.Combat.SkipApCost), numbers.Combat.SkipApCost);

        // What a hero's resistance is worth is divided by it.
        RequirePositive(nameof(numbers.Combat), nameof(numbers.Combat.ResInfluence), numbers.Combat.ResInfluence);

        // The latest opponent is always remembered.
        RequirePositive(nameof(numbers.Arena), nameof(numbers.Arena.RematchCooldown), numbers.Arena.RematchCooldown);

        // Else the second season begins at once and never ends.
        RequirePositive(nameof(numbers.Arena), nameof(numbers.Arena.RatingSeasonLength), numbers.Arena.RatingSeasonLength);

        // A spreadsheet likes to write it in its own way.
        string start = numbers.Arena.FirstSeasonStartDate;
        Require(
            DateTime.TryParseExact(start, ArenaStruct.DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out _),
            nameof(numbers.Arena), nameof(numbers.Arena.FirstSeasonStartDate), $"must be a day, month and year such as 06/01/2025, not `{start}`");

        void RequirePositive(string group, string key, decimal value) => Require(value > 0, group, key, "must be greater than 0");

        void Require(bool holds, string group, string key, string text)
        {
            if (holds) return;

            StuffBaseStat row = stuff.Get<StuffBaseStat>().WithKey(group).First(row => row.Key == key);
            faults.Add(new Fault(row.At(nameof(row.Value)), $"BaseState {key} {text}")
            {
                StopsOnlyBuild = key != nameof(numbers.BattleAnalyzer.TurnsLimit),
            });
        }
    }
}
