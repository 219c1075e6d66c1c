namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the affix slots of mods. Every mod needs at least one slot, and each row must refer to exactly one affix.</summary>
public sealed class CraftModAffixesTableReceiver() : FileReceiver<CraftModAffixesTable>("CraftModAffixes.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (CraftModAffixesTable row in Items.Where(row => row.Affix == ""))
            AddError(row.At(nameof(row.Affix)), $"Mod affix with key '{row.Key}' is empty. ");

        foreach (CraftModKeyTable mod in stuff.Get<CraftModKeyTable>())
        {
            if (!Items.Has(mod.Key)) AddError(mod.At(nameof(mod.Key)), $"No one affix in mod {mod.Key}. ");

            foreach (CraftModAffixesTable row in Items.WithKey(mod.Key).GroupBy(row => row.SlotNumber).SelectMany(slot => slot))
            {
                int affixes = stuff.Get<EquipmentAffix>().WithKey(row.Affix).Count;
                if (affixes > 1) AddError(row.At(nameof(row.Affix)), $"More than 1 affix in EquipmentAffix. Key '{row.Affix}'. ");
                if (affixes == 0) AddError(row.At(nameof(row.Affix)), $"No one affix in EquipmentAffix. Key '{row.Affix}'. ");
            }
        }
    }
}
