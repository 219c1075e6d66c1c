namespace Brassfold.Cinderlot.Lib;

/// <summary>Somebody for whom a shop's goods can be made, to see whether that works. They need only his workshop.</summary>
internal sealed record TrialCustomer(Player Player, ModelServices Services)
{
    /// <summary>Null when the tables do not even allow a workshop, of which those of the designs tell more.</summary>
    public static TrialCustomer? Find(IStuff stuff)
    {
        var events = new IngameEvents();
        var helper = new StuffHelper(stuff);
        var services = new ModelServices(stuff, TimeProvider.System, new Random(1), events, helper, new ItemFactory(stuff));
        try
        {
            var player = new Player(new Random(1)) { IdGenerator = new IdGenerator(), Workshop = new Workshop(helper, stuff, events) };
            return new TrialCustomer(player, services);
        }
        catch (Exception)
        {
            return null;
        }
    }
}
