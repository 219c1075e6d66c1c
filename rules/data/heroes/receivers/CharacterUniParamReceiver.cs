namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the promotion steps. They are numbered from 1 in the order of the file. At each step, all classes need a promotion.
/// </summary>
public sealed class CharacterUniParamReceiver() : FileReceiver<CharacterUniParam>("CharacterUniParam.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        for (int step = 1; step <= Items.Count; step++)
        {
            CharacterUniParam row = Items[step - 1];
            if (row.Index != step)
                AddError(row.At(nameof(row.Index)), $"CharacterUniParam wrong order or number of index in row '{step}'. ");
            if (row.MasterItemAmount < 1)
            {
                AddError(
                    row.At(nameof(row.MasterItemAmount)),
                    $"CharacterUniParam wrong master item amount, must be more than 0, index '{step}'. ");
            }
        }

        RequirePromotions(stuff);
    }

    // Heroes stop at the level of their next promotion until they get it. Without a class for the promotion, they would stop forever.
    private void RequirePromotions(IStuff stuff)
    {
        int highest = stuff.Get<CharacterLeveling>().Select(row => row.Level).DefaultIfEmpty().Max();
        foreach (CharacterUniParam step in Items.Where(row => row.MaxMasterLevel < highest))
        {
            string[] stuck =
            [
                .. from heroClass in stuff.Get<StuffHeroClass>()
                   where heroClass.MasterLevel == step.Index && heroClass.Masters.All(key => key == "None")
                   select heroClass.Key,
            ];
            if (stuck.Length > 0)
            {
                AddBuildError(
                    step.At(nameof(step.MaxMasterLevel)),
                    $"Heroes would stop at level {step.MaxMasterLevel}, because these classes have no promotion: {string.Join(", ", stuck)}. ");
            }
        }
    }
}
