/*
 * Declares node panels that need no fields of their own, so each one only ties a base class to a
 * view model interface. The choice of base decides what the panel contains.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

// The panels in this file add nothing to their base classes.

public sealed class RootNodeView : NodeWithTransitionsView<IRootNodeViewModel>;

/// <summary>
/// Derives from NodeView and not from NodeWithTransitionsView, unlike the root and elementary
/// panels.
/// </summary>
public sealed class ExitNodeView : NodeView<IExitNodeViewModel>;

public sealed class ElementaryNodeView : NodeWithTransitionsView<IElementaryNodeViewModel>;

public sealed class UnlockMissionsNodeView : NodeWithTransitionsView<IUnlockMissionsNodeViewModel>;

public sealed class NotificationNodeView : NodeWithTransitionsView<INotificationNodeViewModel>;

/// <summary>
/// From here on the panels use NodeWithEntities, so a change to that base reaches all six of them.
/// </summary>
public sealed class AddItemsNodeView : NodeWithEntities<IAddItemsNodeViewModel>;

public sealed class ConsumeItemsNodeView : NodeWithEntities<IConsumeItemsNodeViewModel>;

public sealed class GiveItemsNodeView : NodeWithEntities<IGiveItemsNodeViewModel>;

public sealed class GiveBlueprintNodeView : NodeWithEntities<IGiveBlueprintNodeViewModel>;

public sealed class GiveOfferNodeView : NodeWithEntities<IGiveOfferNodeViewModel>;

public sealed class AddWorkersNodeView : NodeWithEntities<IAddWorkersNodeViewModel>;
