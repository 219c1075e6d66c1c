namespace Brassfold.Cinderlot.Lib.Model.Services;

/// <summary>
/// A service that the player can buy several times, such as a faster production in the manor. Each use has its own price.
/// </summary>
public abstract class Service(ServiceTypeEnum key, int index, int maxIndex)
{
    public ServiceTypeEnum Key => key;

    /// <summary>The number of times that the player has used the service so far.</summary>
    public int Index { get; set; } = index;

    /// <summary>The number of the last row in the price table. This is also the maximum number of uses.</summary>
    public int MaxIndex => maxIndex;

    /// <summary>
    /// The remaining number of uses. It is also 0 if the player has already used the service more often than the table now allows.
    /// </summary>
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

    /// <summary>Applies the effect of one use. The number of uses in <see cref="Index"/> already includes this one.</summary>
    protected abstract ServiceConsumeResult Consume(Player player, IStuff stuff);
}

/// <summary>The changes made by one use of a service.</summary>
public abstract record ServiceConsumeResult;
