/*
 * Moves mods between the warehouse and the numbered slots of the workshop, where they wait for the
 * next equipment craft. ReserveMod fills a slot, UnreserveMod empties one and ReleaseMods empties
 * all. A mod is taken out of one place before it is put into the other, so checks that can fail
 * belong before the first step.
 */
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.ReserveMod))]
    public Msg.ReserveModResponse ReserveMod(Msg.ReserveModArgs args)
    {
        if (modelPlayer.Inventory.Get(args.ModItemKey) is not ModItem) throw new ArgumentException(args.ModItemKey + " is not a mod");
        // AddReservedMod would throw for a taken slot, too, but only after the mod has left the
        // warehouse.
        if (modelPlayer.Workshop.ReservedMods.ContainsKey(args.Index)) throw new ArgumentException($"Mod slot {args.Index} is taken");

        // Takes one unit, so the rest of a stack stays in the warehouse.
        var mod = (ModItem)modelPlayer.Inventory.Take(args.ModItemKey, 1, out ItemsHolder.TakeResult taken);
        modelPlayer.Workshop.AddReservedMod(args.Index, mod);
        return new Msg.ReserveModResponse(args.Index, ItemsHolderChangeMessageFactory.Create(stuff, taken), ItemMessageFactory.Create(mod));
    }

    [RemotingMethod(nameof(Calls.UnreserveMod))]
    public Msg.UnreserveModResponse UnreserveMod(Msg.UnreserveModArgs args)
    {
        // Throws an exception if the slot is empty, before anything has changed.
        ModItem mod = modelPlayer.Workshop.ReservedMods[args.Index];

        modelPlayer.Workshop.RemoveReservedMod(args.Index);
        modelPlayer.Inventory.Put(mod, out ItemsHolder.PutResult returned, force: true);
        return new Msg.UnreserveModResponse(
            args.Index, ItemsHolderChangeMessageFactory.Create(stuff, returned), ItemMessageFactory.Create(mod));
    }

    [RemotingMethod(nameof(Calls.ReleaseMods))]
    public Msg.ReleaseModsResponse ReleaseMods()
    {
        KeyValuePair<int, ModItem>[] slots = modelPlayer.Workshop.TakeReservedMods();

        // Adds all mods in one call. If an event handler then throws an exception, no mod is lost, because all are already in the
        // warehouse.
        ItemsHolder.PutResult? returned = null;
        // Without reserved mods, Put is skipped, returned stays null and the response lists no
        // slots.
        if (slots.Length > 0) modelPlayer.Inventory.GeneralInventory.Put(out returned, force: true, [.. slots.Select(slot => slot.Value)]);
        return new Msg.ReleaseModsResponse(
            ItemsHolderChangeMessageFactory.Create(stuff, returned),
            slots.Select(slot => new Msg.UnreservedModItem(slot.Key, ItemMessageFactory.Create(slot.Value))));
    }
}
