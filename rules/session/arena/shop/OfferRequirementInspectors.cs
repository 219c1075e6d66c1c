namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>Hands every requirement of an offer to the inspector of its kind.</summary>
public sealed class OfferRequirementInspectors(IEnumerable<OfferRequirementInspector> all)
{
    private readonly Dictionary<Type, OfferRequirementInspector> inspectors = all.ToDictionary(inspector => inspector.RequirementType);

    public bool Match(IEnumerable<OfferRequirement> requirements, Player player) =>
        requirements.All(requirement => inspectors[requirement.GetType()].Match(requirement, player));
}
