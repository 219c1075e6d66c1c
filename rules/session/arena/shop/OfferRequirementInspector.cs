namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>Checks one kind of requirement for buying an offer.</summary>
public abstract class OfferRequirementInspector
{
    public abstract Type RequirementType { get; }

    public abstract bool Match(OfferRequirement requirement, Player player);
}

/// <summary>The base class for checks of requirements of the class <typeparamref name="T"/>.</summary>
public abstract class OfferRequirementInspector<T> : OfferRequirementInspector
    where T : OfferRequirement
{
    public sealed override Type RequirementType => typeof(T);

    public sealed override bool Match(OfferRequirement requirement, Player player) => Match((T)requirement, player);

    protected abstract bool Match(T requirement, Player player);
}
