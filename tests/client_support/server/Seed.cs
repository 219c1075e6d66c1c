using Brassfold.Cinderlot.Lib.Model;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Changes a player's record on the server before the client receives it.</summary>
public sealed partial class Seed(Player player, IStuff stuff)
{
    public Player Player => player;

    public IStuff Stuff => stuff;

    /// <summary>Gives the player a lot of money, finishes the tutorials and unlocks all buildings. Most tests start with this.</summary>
    public Seed Veteran() => Rich().PastTutorials().OpenTown();

    /// <summary>Sets every currency to a million, and fills all storages.</summary>
    public Seed Rich()
    {
        foreach (CurrencyEnum currency in player.Currencies.AsDictionary().Select(entry => entry.Key).ToArray()) Set(currency, 1_000_000);
        foreach ((ResourceEnum resource, IResourceHolder store) in player.ResourcesHolder.Resources) Set(resource, store.Capacity);
        return this;
    }

    /// <param name="open">The groups whose tutorials this method does not finish.</param>
    public Seed PastTutorials(params TutorialGroupEnum[] open)
    {
        foreach (var tutorial in player.Tutorial.TutorialInfos.Values.Where(each => !open.Contains(each.Group)))
            tutorial.Stage = tutorial.EndStage;
        return this;
    }

    /// <summary>Restarts these tutorials.</summary>
    public Seed RestartTutorials(params IEnumerable<TutorialEnum> tutorials)
    {
        foreach (TutorialEnum tutorial in tutorials) player.Tutorial.TutorialInfos[tutorial].Stage = 0;
        return this;
    }

    public Seed OpenTown()
    {
        player.Downtown.Unlock([.. player.Downtown.Buildings.Keys]);
        return this;
    }

    public Seed Set(CurrencyEnum currency, int amount)
    {
        player.Currencies.Set(currency, amount, "test");
        return this;
    }

    /// <summary>Sets a resource, even beyond the capacity of its storage.</summary>
    public Seed Set(ResourceEnum resource, float amount)
    {
        IResourceHolder store = player.ResourcesHolder.Resources[resource];
        store.Subtract(store.Amount);
        store.Add(amount, force: true);
        return this;
    }

    public Seed FillStores(float amount)
    {
        foreach (ResourceEnum resource in player.ResourcesHolder.Resources.Keys.ToArray()) Set(resource, amount);
        return this;
    }

    /// <summary>Puts any item into the warehouse except for common equipment.</summary>
    public Seed Give(string key, int amount = 1) => Put(Create(key, amount));

    /// <summary>Creates an item without storing it, for example for the trunk of a car. Cannot create common equipment.</summary>
    public Item Create(string key, int amount = 1) =>
        new ItemFactory(stuff).Create(key, amount, player.IdGenerator, player.Workshop.Blacksmith.Level, player.Random);

    public Seed GiveEquipment(string key, RarityEnum rarity = RarityEnum.Common, params string[] mods) => Put(Forge(key, rarity, mods));

    private EquipmentItem Forge(string key, RarityEnum rarity, params string[] mods) =>
        new ItemFactory(stuff).CreateCommonEquipmentItem(key, rarity, mods, blacksmithLevel: 1, player.IdGenerator, player.Random);

    private Seed Put(Item item)
    {
        player.Inventory.Put(item, force: true);
        return this;
    }
}
