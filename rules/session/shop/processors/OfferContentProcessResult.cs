using Brassfold.Cinderlot.Lib.Model.Services;
using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>The base class for the results of delivering purchased contents. Each result describes the changes for the buyer.</summary>
public abstract record OfferContentProcessResult;

/// <summary>The result of delivering items. It contains the changes of the warehouse for each kind of item.</summary>
public sealed record ItemOfferContentProcessResult(ItemsHolder.PutResult[] ItemsHolderPutResults) : OfferContentProcessResult;

/// <summary>The result of delivering quest items. It contains the new stacks, and the existing stacks that have grown.</summary>
public sealed record QuestItemOfferContentProcessResult(ItemsHolder.PutResult PutResult) : OfferContentProcessResult;

/// <summary>The result of delivering resources. It contains the added amounts and the new totals.</summary>
public sealed record ResourceOfferContentProcessResult(ResourcesHolder.AddResult ResourcesHolderAddResult) : OfferContentProcessResult;

/// <summary>The result of delivering currencies. It contains the added amounts and the new balances.</summary>
public sealed record CurrencyOfferContentProcessResult(Currencies.AddResult CurrenciesAddResult) : OfferContentProcessResult;

/// <summary>The result of delivering a gem pack. It contains the added gems and the new balance.</summary>
public sealed record HardOfferContentProcessResult(Currencies.AddResult CurrenciesAddResult) : OfferContentProcessResult;

/// <summary>The result of delivering designs. It contains the designs that the workshop has learnt.</summary>
public sealed record DrawingOfferContentProcessResult(IReadOnlyList<IDrawing> UnlockedDrawings) : OfferContentProcessResult;

/// <summary>The result of delivering uses of a service. It contains the effect of each use.</summary>
public sealed record ServiceOfferContentProcessResult(IReadOnlyList<ServiceConsumeResult> ServiceConsumeResults)
    : OfferContentProcessResult;

/// <summary>The result of delivering subscriptions. It contains the new subscriptions, and the items that provide their icons.</summary>
public sealed record SubscriptionOfferContentProcessResult(IReadOnlyList<Subscription> Subscriptions, IReadOnlyList<Item> FakeItems)
    : OfferContentProcessResult;

/// <summary>The result of delivering heroes. It contains the heroes that the player has received.</summary>
public sealed record CharacterOfferContentProcessResult(IReadOnlyList<Hero> Characters) : OfferContentProcessResult;
