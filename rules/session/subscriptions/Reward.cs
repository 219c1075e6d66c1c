/*
 * Adds up subscription rewards by currency and by resource, and then books the sums on the player.
 * The constructor parses all rows first, so an unknown type or key throws before ApplyRewards can
 * change a balance. An empty list, as after a claim without a reward, leaves both sums empty.
 */
namespace Brassfold.Cinderlot.Lib.Model.Subscriptions;

/// <summary>The sum of the given rewards of a subscription.</summary>
public sealed class Reward
{
    private readonly Dictionary<CurrencyEnum, int> currency = [];
    private readonly Dictionary<ResourceEnum, float> resources = [];

    public Reward(IEnumerable<RewardInfo> infos)
    {
        foreach (RewardInfo info in infos)
            AddReward(info);
    }

    /// <summary>
    /// The keys are the numeric values of the enum. Each call builds a new dictionary, so changing
    /// it does not affect the sums.
    /// </summary>
    public Dictionary<int, int> CurrencyMap => currency.ToDictionary(sum => (int)sum.Key, sum => sum.Value);

    public Dictionary<int, float> ResourcesMap => resources.ToDictionary(sum => (int)sum.Key, sum => sum.Value);

    /// <summary>Gives the rewards to the player. Resources that do not fit into their store are lost.</summary>
    public void ApplyRewards(Currencies currencies, ResourcesHolder resourcesHolder)
    {
        currencies.Add(currency, out _);
        resourcesHolder.Add(resources);
    }

    /// <summary>
    /// Names are matched with their exact case, and a name that the enum does not contain throws.
    /// </summary>
    private static T ParseKey<T>(RewardInfo info) where T : struct, Enum =>
        Enum.TryParse(info.RewardKey, out T key)
            ? key
            : throw new NotImplementedException($"SubscriptionsReward {info.RewardType} key `{info.RewardKey}`");

    private void AddReward(RewardInfo info)
    {
        switch (info.RewardType)
        {
            case "Currency":
                currency.CreateOrAdd(ParseKey<CurrencyEnum>(info), info.RewardAmount);
                break;
            case "Resources":
                resources.CreateOrAdd(ParseKey<ResourceEnum>(info), info.RewardAmount);
                break;
            default:
                throw new NotImplementedException($"SubscriptionsReward type `{info.RewardType}`");
        }
    }
}
