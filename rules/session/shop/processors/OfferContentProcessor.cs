namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>
/// Gives purchased contents of one kind to the buyer. If he has bought the same contents several times, the caller passes them several
/// times.
/// </summary>
public abstract class OfferContentProcessor
{
    public abstract Type ContentType { get; }

    /// <summary>
    /// Throws an exception if the buyer cannot receive these contents. This check comes before the payment and changes nothing.
    /// </summary>
    public abstract void Check(Player player, IEnumerable<OfferContent> offerContents);

    public abstract OfferContentProcessResult Process(Player player, IEnumerable<OfferContent> offerContents);
}

/// <summary>The base class of processors for contents of the class <typeparamref name="T"/>.</summary>
public abstract class OfferContentProcessor<T, TResult> : OfferContentProcessor
    where T : OfferContent
    where TResult : OfferContentProcessResult
{
    public sealed override Type ContentType => typeof(T);

    public sealed override void Check(Player player, IEnumerable<OfferContent> offerContents) =>
        RequireRoom(player, [.. offerContents.Cast<T>()]);

    public sealed override TResult Process(Player player, IEnumerable<OfferContent> offerContents) =>
        Grant(player, [.. offerContents.Cast<T>()]);

    protected virtual void RequireRoom(Player player, IReadOnlyList<T> contents)
    {
    }

    protected abstract TResult Grant(Player player, IReadOnlyList<T> contents);
}
