namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads designs. The items that they produce must exist. Otherwise, players with such a design could not log in.</summary>
/// <param name="fileName">The name of the table.</param>
/// <param name="getRecipe">Returns the key of the ingredients. It is empty if players cannot craft with the design.</param>
public abstract class DesignReceiver<T>(string fileName, Func<T, string> getRecipe) : FileReceiver<T>(fileName)
    where T : BaseItem, ICraftTable, IReceiptMap, new()
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (T row in Items)
        {
            TryBuild(row.At(nameof(IReceiptMap.Key)), () => ProductFactory.Create(row, stuff));
            ValidationHelper.ValidateWorkshopLevel(row.ForgeLevel, row.At(nameof(row.ForgeLevel)), stuff, AddBuildError);

            // Other designs may have no recipe, because equipment that players can only find also needs a design.
            if (row.ForgeLevel > 0 && getRecipe(row) is "" or "None")
            {
                AddBuildError(
                    row.At(nameof(CraftEquipmentTable.RecipeKey)),
                    $"Workshop level {row.ForgeLevel} unlocks this design, but players cannot craft with it without a recipe. ");
            }

            // At each login, the workshop removes the recipe keys of these designs. Normally, no design has the key of a recipe.
            if (row.ForgeLevel > 1 && Items.Has(getRecipe(row)))
            {
                AddWarning(
                    row.At(nameof(CraftEquipmentTable.RecipeKey)),
                    $"{getRecipe(row)} is also a design. Players who find it below workshop level {row.ForgeLevel} would lose it. "
                        + "Rename the recipe. ");
            }
        }
    }
}

public sealed class CraftEquipReceiver() : DesignReceiver<CraftEquipmentTable>("CraftEquipmentDesign.csv", row => row.RecipeKey);

public sealed class CraftItemTableReceiver() : DesignReceiver<CraftItemTable>("CraftItemDesign.csv", row => row.RecipeKey);
