namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the blueprints for items and checks that their recipes and products exist.</summary>
public sealed class CraftItemBlueprintReceiver() : FileReceiver<CraftItemBlueprintMap>("CraftItemBlueprint.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (CraftItemBlueprintMap row in Items)
        {
            if (row.Key == "") AddError(row.At(nameof(row.Key)), "Empty Key found");
            if (row.ItemKey == "") AddError(row.At(nameof(row.ItemKey)), "ItemKey is empty");
            if (row.RecipeKey == "") AddError(row.At(nameof(row.RecipeKey)), "RecipeKey is empty");
            if (row.Rarity == RarityEnum.None) AddError(row.At(nameof(row.Rarity)), $"{row.Rarity} is not valid value for Rarity");
            if (row.CraftMany < 0) AddError(row.At(nameof(row.CraftMany)), "CraftMany must be zero or positive");
            if (row.SalvageSoft < 0) AddError(row.At(nameof(row.SalvageSoft)), "SalvageSoft must be zero or positive");
            if (row.ForgeLevel < 0) AddError(row.At(nameof(row.ForgeLevel)), "ForgeLevel must be zero or positive");
            ValidationHelper.ValidateWorkshopLevel(row.ForgeLevel, row.At(nameof(row.ForgeLevel)), stuff, AddBuildError);

            Require(stuff.Get<CraftItemRecipesTable>(), row.RecipeKey, row.At(nameof(row.RecipeKey)));
            ValidateProduct(row, stuff);
        }
    }

    private void ValidateProduct(CraftItemBlueprintMap row, IStuff stuff)
    {
        Place place = row.At(nameof(row.ItemKey));
        switch (row.DrawingType)
        {
            case DrawingType.Mod:
                Require(stuff.Get<CraftModKeyTable>(), row.ItemKey, place);
                break;
            case DrawingType.CraftMaterial:
                Require(stuff.Get<StuffCraftMaterial>(), row.ItemKey, place);
                break;
            case DrawingType.UniqueEquipment:
                Require(stuff.Get<StuffEquipUniqueKeys>(), row.ItemKey, place);
                break;
            case DrawingType.QuestItem:
                Require(stuff.Get<StuffQuestItems>(), row.ItemKey, place);
                break;
            default:
                AddError(row.At(nameof(row.DrawingType)), $"{row.DrawingType} is not supported");
                break;
        }
    }

    private void Require<TRow>(Table<TRow> table, string key, Place place) where TRow : BaseItem
    {
        if (!table.Has(key)) AddError(place, $"{key} not found in {typeof(TRow).Name}");
    }
}
