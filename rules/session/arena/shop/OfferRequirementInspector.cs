namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>Tests a player against one kind of requirement.</summary>
public abstract class OfferRequirementInspector
{
    public abstract Type RequirementType { get; }

    public abstract bool Match(OfferRequirement requirement, Player player);
}

/// <summary>An inspector of the requirements of one class.</summary>
public abstract class OfferRequirementInspector<T> : OfferRequirementInspector
    where T : OfferRequirement
{
    public sealed override Type RequirementType => typeof(T);

    public sealed override bool Match(OfferRequirement requirement, Player player) => Match((T)requirement, player);

    protected abstract bool Match(T requirement, Player player);
}
