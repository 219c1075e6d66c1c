namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Gives the drops to the player, even if his stores are full. Does not send the returned message.</summary>
    internal Msg.RewardResponse AddReward(IEnumerable<IContainDrop> rewardsStuffs, bool silent, bool openChests) =>
        Grant(ParseReward(rewardsStuffs, openChests), silent);

    /// <summary>
    /// Creates the drops without giving them to the player. If a table row causes an exception, the player is therefore unchanged.
    /// </summary>
    internal ParsedReward ParseReward(IEnumerable<IContainDrop> rewardsStuffs, bool openChests = false)
    {
        var reward = new ParsedReward();
        Parse(rewardsStuffs, reward);
        if (!openChests) return reward;

        // A stack of chests gives the contents of only one chest. The others are lost. Chests inside chests stay closed.
        foreach (ChestItem chest in reward.Items.OfType<ChestItem>().ToArray())
        {
            reward.Items.Remove(chest);
            Parse(stuff.Get<ChestContent>().WithKey(chest.Key), reward);
        }

        return reward;
    }

    internal Msg.RewardResponse Grant(ParsedReward reward, bool silent)
    {
        foreach (Hero hero in reward.Heroes)
            modelPlayer.Heroes.Add(hero);

        modelPlayer.Inventory.Put(reward.Items, out ItemsHolder.PutResult[] stored, force: true);
        Msg.ItemsHolderChangeMessage changes = ItemsHolderChangeMessageFactory.Create(stuff, stored);
        modelPlayer.ResourcesHolder.Add(reward.Resources, force: true);
        modelPlayer.Currencies.Add(reward.Currencies, out _);
        RequestCheckpoint();

        return new Msg.RewardResponse
        {
            RewardCurrencies = { reward.Currencies.ToDictionary(amount => (int)amount.Key, amount => amount.Value) },
            RewardResources = { reward.Resources.ToDictionary(amount => (int)amount.Key, amount => amount.Value) },
            RewardItemsToShow = { silent ? [] : ItemMessageFactory.Create(reward.Items, stuff) },
            InventoryChangedItems = changes,
            AddedHeroes = { reward.Heroes.Select(hero => Msg.CharacterMessageFactory.Create(hero, stuff)) },
        };
    }

    private void Parse(IEnumerable<IContainDrop> drops, ParsedReward reward)
    {
        foreach (IContainDrop drop in drops)
        {
            switch (drop.DropType)
            {
                case ItemDropType.Currency or ItemDropType.Resources when drop.Amount < 0:
                    throw new ArgumentException("Amount must be positive");
                case ItemDropType.Currency:
                    reward.Currencies.CreateOrAdd(Enum.Parse<CurrencyEnum>(drop.DropKey), drop.Amount);
                    break;
                case ItemDropType.Resources:
                    ResourceEnum resource = Enum.Parse<ResourceEnum>(drop.DropKey);
                    if (!modelPlayer.ResourcesHolder.Resources.ContainsKey(resource))
                        throw new ArgumentException($"Resource type {resource} does not exist in dictionary");
                    reward.Resources.CreateOrAdd(resource, drop.Amount);
                    break;
                case ItemDropType.Character:
                    CharacterRewards row = stuff.Get<CharacterRewards>().Row(drop.DropKey);
                    for (int i = 0; i < drop.Amount; i++)
                    {
                        IEnumerable<Hero> crew = modelPlayer.AllHeroes.Concat(reward.Heroes);
                        reward.Heroes.Add(HeroFactory.Create(row.AppearanceKey, row.Rarity, modelPlayer.IdGenerator, stuff, random, crew));
                    }

                    break;
                default:
                    reward.Items.AddRange(GenerateItems(drop.DropType, drop.DropKey, drop.Amount));
                    break;
            }
        }
    }
}
