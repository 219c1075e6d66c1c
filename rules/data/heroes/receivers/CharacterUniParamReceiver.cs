namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the promotion steps. They are numbered from 1 in the order of the file.</summary>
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
    }
}
