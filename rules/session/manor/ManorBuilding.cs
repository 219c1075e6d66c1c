namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Where workers produce one resource. Its storage is the player's own store of that resource.</summary>
public sealed class ManorBuilding(int level, int workers, int maxWorkers, IResourceHolder holder, IStuff stuff) : IReadOnlyResourceHolder
{
    /// <summary>The level of its storage.</summary>
    public int Level { get; private set; } = level;

    public int Workers { get; internal set; } = workers;

    /// <summary>Its places for workers, which quests add to.</summary>
    public int MaxWorkers { get; private set; } = maxWorkers;

    /// <summary>What one worker makes in one cycle.</summary>
    public float Efficacy { get; } = stuff.GlobalVariables.Baracks.Production[holder.ResourceType];

    public ResourceEnum ResourceType => holder.ResourceType;

    public int Capacity => holder.Capacity;

    public float Amount => holder.Amount;

    /// <summary>The storage that an upgrade would build; null at the top level.</summary>
    public StuffBarrackStorage? NextStorage => stuff.Get<StuffBarrackStorage>().Find(Level + 1);

    /// <summary>What that costs. At the top level clients still expect a price: one that nobody can pay.</summary>
    public Price.Price UpgradePrice => PriceFactory.Create(ResourceEnum.Scrap, NextStorage?.UpgradeCost ?? int.MaxValue);

    public void AddMaxWorkers(int amount) => MaxWorkers += amount;

    public void Upgrade(StuffBarrackStorage storage)
    {
        holder.SetCapacity(storage.Capacity[ResourceType], force: true);
        Level = storage.Level;
    }

    /// <summary>The output of some cycles, whether there is room for it or not.</summary>
    public float Tick(int count, float multiplier) => Efficacy * ((long)Workers * count) * multiplier;
}
