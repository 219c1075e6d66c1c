/*
 * Holds the amount and capacity of one resource and guards both: amounts passed in must not be
 * negative, and Subtract refuses to take more than is stored. Capacity limits only unforced
 * additions, so the amount can lie above it after a forced Add or SetCapacity.
 */
namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The store of one resource. Its changes raise no events.</summary>
public sealed class ResourceHolder : IResourceHolder
{
    public ResourceHolder(ResourceEnum resourceType, int capacity)
    {
        if (resourceType == ResourceEnum.None)
            throw new ArgumentException($"{resourceType} is not resource type actually", nameof(resourceType));
        if (capacity < 0) throw new ArgumentException("Capacity can't be negative", nameof(capacity));

        ResourceType = resourceType;
        Capacity = capacity;
    }

    public ResourceEnum ResourceType { get; }

    public int Capacity { get; private set; }

    public float Amount { get; private set; }

    public void Add(float amount, bool force = false)
    {
        RequireNotNegative(amount);

        // An amount that already exceeds the capacity is not reduced.
        float limit = force ? float.MaxValue : Math.Max(Amount, Capacity);
        // With capacity 100, adding 30 to 90 gives 100 and the rest is lost; with force it gives
        // 120. A later unforced addition leaves that 120 unchanged.
        Amount = Math.Min(Amount + amount, limit);
    }

    public void Subtract(float amount)
    {
        RequireNotNegative(amount);
        if (amount > Amount) throw NotEnough();

        Amount -= amount;
    }

    /// <summary>
    /// Force skips only the comparison with the stored amount, which is not cut down to the new
    /// capacity. A negative capacity is rejected either way.
    /// </summary>
    public void SetCapacity(int value, bool force = false)
    {
        if (!force && Amount > value)
        {
            throw new ArgumentException(FormattableString.Invariant(
                $"Value {value} must be greater or equal to Amount {Amount}. Set force to true if you want to allow overflow."));
        }

        if (value < 0) throw new ArgumentException($"Value {value} can not be negative", nameof(value));
        Capacity = value;
    }

    internal static InvalidOperationException NotEnough() => new("Value is less than amount");

    internal static void RequireNotNegative(float amount)
    {
        if (amount < 0) throw new ArgumentException("Amount must be positive", nameof(amount));
    }
}
