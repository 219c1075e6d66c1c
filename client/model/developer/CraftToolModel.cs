using Brassfold.Cinderlot.Model.Client;

namespace Brassfold.Cinderlot.Model.Developer;

public interface ICraftToolModel : IToolModel
{
    TEquipmentKeys Keys { get; }

    /// <summary>
    /// The groups of affixes that are possible for the selected equipment. Null until the server has responded. Unique equipment has only
    /// one group, whose key is the key of the equipment.
    /// </summary>
    TMods? Mods { get; }

    bool IsKeyUnique(string key);
    void UpdateMods(RarityEnum rarity);
    void UpdateUniqueMods(string key);
    void Send(string key, int blacksmithLevel, IReadOnlyList<TMod> mods);
}

/// <summary>Creates a piece of equipment with chosen affixes and values.</summary>
public sealed class CraftToolModel(ToolBox box, IClient client) : ToolModel(box), ICraftToolModel
{
    public TEquipmentKeys Keys { get; private set; } = new([], []);

    public TMods? Mods { get; private set; }

    public bool IsKeyUnique(string key) => Keys.Unique.Contains(key);

    public void UpdateMods(RarityEnum rarity)
    {
        Mods = null;
        Await(client.Session.GetCommonEquipmentMods(rarity), mods => Mods = mods);
    }

    public void UpdateUniqueMods(string key)
    {
        Mods = null;
        Await(
            client.Session.GetUniqueEquipmentSlots(key),
            piece => Mods = new TMods(RarityEnum.None, piece.Deviation, [new TMod(key, piece.Slots)]));
    }

    public void Send(string key, int blacksmithLevel, IReadOnlyList<TMod> mods) => Await(IsKeyUnique(key)
        ? client.Session.CraftUniqueEquipment(key, blacksmithLevel, mods[0].Slots)
        : client.Session.CraftCommonEquipment(key, blacksmithLevel, Mods!.Rarity, mods));

    protected override void OnOpened() => Await(client.Session.GetEquipmentKeys(), keys => Keys = keys);
}
