namespace Brassfold.Cinderlot.Model.Quests;

// The node types in this file have no fields of their own.

/// <summary>Starts the quest.</summary>
public interface IRootNode : INode;

public sealed class RootNode(IdInfo ids) : Node(ids), IRootNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Root;
}

/// <summary>Ends the quest. It has no transitions.</summary>
public interface IExitNode : INode;

public sealed class ExitNode(IdInfo ids) : Node(ids), IExitNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Exit;
}

/// <summary>Has no effect of its own. It joins transitions or waits for conditions.</summary>
public interface IElementaryNode : INode;

public sealed class ElementaryNode(IdInfo ids) : Node(ids), IElementaryNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Elementary;
}

/// <summary>Only waits for its conditions. Despite its name, this node type does not unlock missions in the game.</summary>
public interface IUnlockMissionsNode : INode;

public sealed class UnlockMissionsNode(IdInfo ids) : Node(ids), IUnlockMissionsNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.UnlockMissions;
}

/// <summary>Shows a badge at the person who offers the quest until the quest continues.</summary>
public interface INotificationNode : INode;

public sealed class NotificationNode(IdInfo ids) : Node(ids), INotificationNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Notification;
}
