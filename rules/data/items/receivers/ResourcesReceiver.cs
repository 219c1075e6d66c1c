namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads what resources are worth. One that recipes use must be here, or nothing could be crafted from it.</summary>
public sealed class ResourcesReceiver() : FileReceiver<StuffResources>("Resources.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        IEnumerable<ResourceEnum> used =
            from row in stuff.Get<CraftItemRecipesTable>().Concat<IngredientRow>(stuff.Get<CraftTypesRecipesTable>())
            where row.IngredientType == PriceTypeEnum.Resource
            select Enum.TryParse(row.IngredientKey, ignoreCase: true, out ResourceEnum resource) ? resource : ResourceEnum.None;
        foreach (ResourceEnum resource in used.Distinct().Where(resource => resource != ResourceEnum.None && !Items.Has($"{resource}")))
            AddFlaw($"Resources has no {resource}, which recipes use. ");
    }
}
