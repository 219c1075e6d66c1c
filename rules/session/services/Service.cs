namespace Brassfold.Cinderlot.Lib.Model.Services;

/// <summary>An effect that is bought one use at a time, each dearer than the last, until the price table ends.</summary>
public abstract class Service(ServiceTypeEnum key, int index, int maxIndex)
{
    public ServiceTypeEnum Key => key;

    /// <summary>The uses so far.</summary>
    public int Index { get; set; } = index;

    /// <summary>The last step of the price table.</summary>
    public int MaxIndex => maxIndex;

    /// <summary>None either when the table has lost steps since the player bought them.</summary>
    public int UsesLeft => Math.Max(0, MaxIndex - Index);

    public void RequireUses(int uses)
    {
        if (uses > UsesLeft) throw new InvalidOperationException("Trying to process Service with max index");
    }

    public ServiceConsumeResult Process(Player player, IStuff stuff)
    {
        RequireUses(1);
        Index++;
        return Consume(player, stuff);
    }

    /// <summary>Brings the effect about; <see cref="Index"/> already counts this use.</summary>
    protected abstract ServiceConsumeResult Consume(Player player, IStuff stuff);
}

/// <summary>What one use of a service has changed.</summary>
public abstract record ServiceConsumeResult;
