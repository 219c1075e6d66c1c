/*
 * Gives each node type without data of its own a separate interface and class, so that other code
 * can tell these nodes apart by type. The constructors only hand the model node and the editor to
 * the base class, which supplies all the behaviour.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

// The node types in this file have no fields of their own.

public interface IRootNodeViewModel : INodeViewModel;

public interface IExitNodeViewModel : INodeViewModel;

public interface IElementaryNodeViewModel : INodeViewModel;

public interface IUnlockMissionsNodeViewModel : INodeViewModel;

public interface INotificationNodeViewModel : INodeViewModel;

public sealed class RootNodeViewModel(Editing.IRootNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IRootNodeViewModel;

/// <summary>
/// Derives from NodeViewModel directly, unlike the other four, which derive from
/// NodeWithTransitionsViewModel: the quest ends here, so there is nothing to continue with.
/// </summary>
public sealed class ExitNodeViewModel(Editing.IExitNode node, IEditorViewModel parent) : NodeViewModel(node, parent), IExitNodeViewModel;

public sealed class ElementaryNodeViewModel(Editing.IElementaryNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IElementaryNodeViewModel;

public sealed class UnlockMissionsNodeViewModel(Editing.IUnlockMissionsNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IUnlockMissionsNodeViewModel;

public sealed class NotificationNodeViewModel(Editing.INotificationNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), INotificationNodeViewModel;
