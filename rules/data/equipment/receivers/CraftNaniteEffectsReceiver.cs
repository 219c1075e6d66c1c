namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the effects of nanites. A nanite can have only one effect on each stat.</summary>
public sealed class CraftNaniteEffectsReceiver() : FileReceiver<CraftNaniteEffects>("CraftNaniteEffects.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (IGrouping<string, CraftNaniteEffects> nanite in Items.GroupBy(row => row.Key))
            foreach (var stat in nanite.GroupBy(row => row.StatAffected).Where(stat => stat.Count() > 1))
            {
                AddError(
                    stat.Last().At(nameof(CraftNaniteEffects.StatAffected)),
                    $"{nanite.Key} has repeated stat {stat.Key} {stat.Count()}");
            }

        foreach (CraftNaniteEffects row in Items.Where(row => row.StatAffected == StatType.None))
            AddWarning(row.At(nameof(row.StatAffected)), $"{row.Key} has no stat, so players see the text #effectdmg_none#. ");
    }
}
