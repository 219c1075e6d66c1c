namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>
/// Reads the prices of resources and the experience that the blacksmith gets for using them. Every resource that recipes use must be in the
/// table. Otherwise players could not craft with it.
/// </summary>
public sealed class ResourcesReceiver() : FileReceiver<StuffResources>("Resources.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        IEnumerable<ResourceEnum> used =
            from row in stuff.Get<CraftItemRecipesTable>().Concat<IngredientRow>(stuff.Get<CraftTypesRecipesTable>())
            where row.IngredientType == PriceTypeEnum.Resource
            select Enum.TryParse(row.IngredientKey, ignoreCase: true, out ResourceEnum resource) ? resource : ResourceEnum.None;
        foreach (ResourceEnum resource in used.Distinct().Where(resource => resource != ResourceEnum.None && !Items.Has($"{resource}")))
            AddBuildError($"Resources has no {resource}, which recipes use. ");
    }
}
