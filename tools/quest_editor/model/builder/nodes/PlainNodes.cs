/*
 * Gives each of these quest nodes its own builder interface and class, so that code can tell them
 * apart by type alone. The constructors only hand the target to Node, and their typed parameters
 * keep a class from wrapping another kind of node.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

// The node types in this file have no fields of their own.

public interface IRootNode : INode;

public interface IExitNode : INode;

public interface IElementaryNode : INode;

public interface IUnlockMissionsNode : INode;

public interface INotificationNode : INode;

public sealed class RootNode(Quests.IRootNode target) : Node(target), IRootNode;

public sealed class ExitNode(Quests.IExitNode target) : Node(target), IExitNode;

public sealed class ElementaryNode(Quests.IElementaryNode target) : Node(target), IElementaryNode;

public sealed class UnlockMissionsNode(Quests.IUnlockMissionsNode target) : Node(target), IUnlockMissionsNode;

public sealed class NotificationNode(Quests.INotificationNode target) : Node(target), INotificationNode;
