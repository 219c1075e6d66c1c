using Brassfold.Cinderlot.Lib.Model.Services;
using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>The changes that the contents of one kind have made for the buyer.</summary>
public abstract record OfferContentProcessResult;

/// <summary>The changes of the warehouse, one for each kind of item.</summary>
public sealed record ItemOfferContentProcessResult(ItemsHolder.PutResult[] ItemsHolderPutResults) : OfferContentProcessResult;

/// <summary>The new stacks of quest items, and those that have grown.</summary>
public sealed record QuestItemOfferContentProcessResult(ItemsHolder.PutResult PutResult) : OfferContentProcessResult;

/// <summary>The resources that were added.</summary>
public sealed record ResourceOfferContentProcessResult(ResourcesHolder.AddResult ResourcesHolderAddResult) : OfferContentProcessResult;

/// <summary>The currencies that were added.</summary>
public sealed record CurrencyOfferContentProcessResult(Currencies.AddResult CurrenciesAddResult) : OfferContentProcessResult;

/// <summary>The gems that were added from a pack.</summary>
public sealed record HardOfferContentProcessResult(Currencies.AddResult CurrenciesAddResult) : OfferContentProcessResult;

/// <summary>The drawings that the workshop has learnt.</summary>
public sealed record DrawingOfferContentProcessResult(IReadOnlyList<IDrawing> UnlockedDrawings) : OfferContentProcessResult;

/// <summary>The effects of the purchased uses of a service.</summary>
public sealed record ServiceOfferContentProcessResult(IReadOnlyList<ServiceConsumeResult> ServiceConsumeResults)
    : OfferContentProcessResult;

/// <summary>The started subscriptions, and the items that provide their icons.</summary>
public sealed record SubscriptionOfferContentProcessResult(IReadOnlyList<Subscription> Subscriptions, IReadOnlyList<Item> FakeItems)
    : OfferContentProcessResult;

/// <summary>The heroes that the player has received.</summary>
public sealed record CharacterOfferContentProcessResult(IReadOnlyList<Hero> Characters) : OfferContentProcessResult;
