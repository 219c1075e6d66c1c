namespace Brassfold.Cinderlot.Model.Quests;

// All node types are saved with the same few fields. Each node type implements the interfaces of the fields that it uses, and defines their
// meaning. Only the weights of random nodes are saved as entities without such an interface.

public interface INodeWithEntityID : INode
{
    void SetEntityID(string? entityID);
    string? GetEntityID();
}

public interface INodeWithEntityKey : INode
{
    void SetEntityKey(string? entityKey);
    string? GetEntityKey();
}

public interface INodeWithEntityDescription : INode
{
    void SetEntityDescription(string? entityDescription);
    string? GetEntityDescription();
}

public interface INodeWithCount
{
    void SetCount(int count);
    int GetCount();
}

public interface INodeWithFlags
{
    IEnumerable<string> GetFlags();
    void SetFlag(string flag);
}

public interface INodeWithPositions
{
    ModelItem<int> PositionsCount { get; }
    ModelItemList<IPosition> Positions { get; }

    void AddPosition();
    void LoadPosition(int index, int x, int y);
}

public interface INodeWithEntities : INode
{
    ModelItemList<IEntity> Entities { get; }

    void CreateEntity(string key, int count);
    void LoadEntity(ushort localID, int id, string key, int count);
}
