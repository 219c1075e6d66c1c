namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A building in which workers produce a resource. The output goes to the player's store of this resource.</summary>
public sealed class ManorBuilding(int level, int workers, int maxWorkers, IResourceHolder holder, IStuff stuff) : IReadOnlyResourceHolder
{
    /// <summary>The level of the storage.</summary>
    public int Level { get; private set; } = level;

    public int Workers { get; internal set; } = workers;

    /// <summary>The maximum number of workers. Quests can increase it.</summary>
    public int MaxWorkers { get; private set; } = maxWorkers;

    /// <summary>The amount that one worker produces in one cycle.</summary>
    public float Efficacy { get; } = stuff.GlobalVariables.Baracks.Production[holder.ResourceType];

    public ResourceEnum ResourceType => holder.ResourceType;

    public int Capacity => holder.Capacity;

    public float Amount => holder.Amount;

    /// <summary>The storage after the next upgrade, or null at the highest level.</summary>
    public StuffBarrackStorage? NextStorage => stuff.Get<StuffBarrackStorage>().Find(Level + 1);

    /// <summary>
    /// The price of the next upgrade. At the highest level, clients still expect a price, so it is one that no player can pay.
    /// </summary>
    public Price.Price UpgradePrice => PriceFactory.Create(ResourceEnum.Scrap, NextStorage?.UpgradeCost ?? int.MaxValue);

    public void AddMaxWorkers(int amount) => MaxWorkers += amount;

    public void Upgrade(StuffBarrackStorage storage)
    {
        holder.SetCapacity(storage.Capacity[ResourceType], force: true);
        Level = storage.Level;
    }

    /// <summary>The output of the given number of cycles, even if it does not fit into the store.</summary>
    public float Tick(int count, float multiplier) => Efficacy * ((long)Workers * count) * multiplier;
}
