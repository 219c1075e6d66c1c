namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Grants the goods of one kind. A content that is bought several times is listed as often.</summary>
public abstract class OfferContentProcessor
{
    public abstract Type ContentType { get; }

    /// <summary>Fails if the player cannot take these goods. It is asked before he pays, and changes nothing.</summary>
    public abstract void Check(Player player, IEnumerable<OfferContent> offerContents);

    public abstract OfferContentProcessResult Process(Player player, IEnumerable<OfferContent> offerContents);
}

/// <summary>A processor of the contents of class <typeparamref name="T"/>.</summary>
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
