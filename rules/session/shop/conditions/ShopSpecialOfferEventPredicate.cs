namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A condition for a special offer. Each check uses the player's current state.</summary>
public interface IShopSpecialOfferEventPredicate
{
    /// <summary>The key of the offer.</summary>
    string Key { get; }

    bool Match();
}

/// <summary>
/// The base class of conditions for special offers that compare a number of the player, such as his tavern level, with a number from the
/// table.
/// </summary>
public abstract class ShopSpecialOfferEventPredicate : IShopSpecialOfferEventPredicate
{
    private readonly Func<float, bool> predicate;

    protected ShopSpecialOfferEventPredicate(string key, ConditionType condition, float value)
    {
        if (string.IsNullOrEmpty(key)) throw new ArgumentException("'key' cannot be null or empty.", nameof(key));

        Key = key;
        predicate = condition.OrThrow(_ => new NotSupportedException($"Condition '{condition}' is not supported")) switch
        {
            ConditionType.More => current => current > value,
            ConditionType.Less => current => current < value,
            ConditionType.Equal => current => current == value,
        };
    }

    public enum ConditionType
    {
        More = 0,
        Less = 1,
        Equal = 2,
    }

    public string Key { get; }

    protected abstract float CurrentValue { get; }

    public bool Match() => predicate(CurrentValue);
}
