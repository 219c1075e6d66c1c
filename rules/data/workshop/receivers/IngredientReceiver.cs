namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the ingredients of recipes. Each must exist. Otherwise, players with such a recipe could not log in.</summary>
public abstract class IngredientReceiver<T>(string fileName) : FileReceiver<T>(fileName) where T : IngredientRow, new()
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (T row in Items)
            TryBuild(row.At(nameof(row.IngredientKey)), () => PriceFactory.Create(row, stuff));
    }
}
