namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the equipment that players can find in locations. Every location with monster squads needs an entry. Otherwise players could not
/// complete a battle whose loot contains common equipment.
/// </summary>
public sealed class DungeonsEquipmentDropReceiver() : FileReceiver<DungeonsEquipmentDropTable>("DungeonsEquipmentDrop.csv")
{
    // The allowed difference between the sum of the chances and 1. Designers write a third as 0.33 and a guaranteed drop as 1.01.
    private const float Rounding = 0.015f;

    protected override void ValidateRules(IStuff stuff)
    {
        foreach (DungeonsEquipmentDropTable row in Items)
        {
            if (row.UsedEquipment.Count == 0 || row.Chances.Values.All(chance => chance < 0.01f))
                AddBuildError(row.At(nameof(row.Chances)), $"No equipment can drop at {row.Key}. ");
            else if (row.Chances.Values.All(chance => chance is >= 0 and <= (float)WithinAttribute.SureChance))
                CompareSum(row);
        }
    }

    /// <summary>
    /// Warns if the sum of the chances is not 1. The game divides each chance by this sum, so a typo in one chance changes all of them.
    /// </summary>
    private void CompareSum(DungeonsEquipmentDropTable row)
    {
        float sum = row.Chances.Values.Sum();
        if (Math.Abs(sum - 1) > Rounding)
        {
            AddWarning(
                row.At(nameof(row.Chances)), FormattableString.Invariant($"The rarities of {row.Key} add up to {sum:0.##} instead of 1. "));
        }
    }
}
