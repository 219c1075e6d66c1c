using Brassfold.Cinderlot.Lib.Model.Services;
using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>What the goods of one kind have changed for their buyer.</summary>
public abstract record OfferContentProcessResult;

/// <summary>The changes of the warehouse, one for each kind of item.</summary>
public sealed record ItemOfferContentProcessResult(ItemsHolder.PutResult[] ItemsHolderPutResults) : OfferContentProcessResult;

/// <summary>The stacks of quest items that are new or have grown.</summary>
public sealed record QuestItemOfferContentProcessResult(ItemsHolder.PutResult PutResult) : OfferContentProcessResult;

/// <summary>The resources that were added.</summary>
public sealed record ResourceOfferContentProcessResult(ResourcesHolder.AddResult ResourcesHolderAddResult) : OfferContentProcessResult;

/// <summary>The currencies that were added.</summary>
public sealed record CurrencyOfferContentProcessResult(Currencies.AddResult CurrenciesAddResult) : OfferContentProcessResult;

/// <summary>The hard currency that a pack added.</summary>
public sealed record HardOfferContentProcessResult(Currencies.AddResult CurrenciesAddResult) : OfferContentProcessResult;

/// <summary>The drawings as the workshop now holds them.</summary>
public sealed record DrawingOfferContentProcessResult(IReadOnlyList<IDrawing> UnlockedDrawings) : OfferContentProcessResult;

/// <summary>The effect of each use of a service.</summary>
public sealed record ServiceOfferContentProcessResult(IReadOnlyList<ServiceConsumeResult> ServiceConsumeResults)
    : OfferContentProcessResult;

/// <summary>The subscriptions that have begun, with the items that picture them.</summary>
public sealed record SubscriptionOfferContentProcessResult(IReadOnlyList<Subscription> Subscriptions, IReadOnlyList<Item> FakeItems)
    : OfferContentProcessResult;

/// <summary>The heroes who have joined.</summary>
public sealed record CharacterOfferContentProcessResult(IReadOnlyList<Hero> Characters) : OfferContentProcessResult;
