using Brassfold.Cinderlot.Lib.Model;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A player's record on the server, open for a test to change before the client sees it.</summary>
public sealed partial class Seed(Player player, IStuff stuff)
{
    public Player Player => player;

    public IStuff Stuff => stuff;

    /// <summary>Rich, past the tutorials and with every building open: where most tests begin.</summary>
    public Seed Veteran() => Rich().PastTutorials().OpenTown();

    /// <summary>A million of every currency, and every storage full.</summary>
    public Seed Rich()
    {
        foreach (CurrencyEnum currency in player.Currencies.AsDictionary().Select(entry => entry.Key).ToArray()) Set(currency, 1_000_000);
        foreach ((ResourceEnum resource, IResourceHolder store) in player.ResourcesHolder.Resources) Set(resource, store.Capacity);
        return this;
    }

    /// <param name="open">The groups of lessons that he still has before him.</param>
    public Seed PastTutorials(params TutorialGroupEnum[] open)
    {
        foreach (var tutorial in player.Tutorial.TutorialInfos.Values.Where(each => !open.Contains(each.Group)))
            tutorial.Stage = tutorial.EndStage;
        return this;
    }

    /// <summary>Has these lessons given again.</summary>
    public Seed Unlearn(params IEnumerable<TutorialEnum> tutorials)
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

    /// <summary>Also past the storage's capacity.</summary>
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

    /// <summary>Puts anything but common equipment into the warehouse.</summary>
    public Seed Give(string key, int amount = 1) => Put(Create(key, amount));

    /// <summary>The same for another place, such as a trunk.</summary>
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
