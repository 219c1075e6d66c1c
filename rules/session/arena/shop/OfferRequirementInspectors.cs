namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>Checks all requirements of an offer.</summary>
public sealed class OfferRequirementInspectors(IEnumerable<OfferRequirementInspector> all)
{
    private readonly Dictionary<Type, OfferRequirementInspector> inspectors = all.ToDictionary(inspector => inspector.RequirementType);

    public bool Match(IEnumerable<OfferRequirement> requirements, Player player) =>
        requirements.All(requirement => inspectors[requirement.GetType()].Match(requirement, player));
}
