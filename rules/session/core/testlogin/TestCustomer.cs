namespace Brassfold.Cinderlot.Lib;

/// <summary>
/// A simulated player who has only a workshop. The checks of the tables create the contents of shop offers for this player, because this
/// reveals faulty rows.
/// </summary>
internal sealed record TestCustomer(Player Player, ModelServices Services)
{
    /// <summary>
    /// Creates the simulated player. Returns null if the tables do not even allow a workshop. In this case, the checks of other tables
    /// report the error.
    /// </summary>
    public static TestCustomer? Find(IStuff stuff)
    {
        var events = new IngameEvents();
        var helper = new StuffHelper(stuff);
        var services = new ModelServices(stuff, TimeProvider.System, new Random(1), events, helper, new ItemFactory(stuff));
        try
        {
            var player = new Player(new Random(1)) { IdGenerator = new IdGenerator(), Workshop = new Workshop(helper, stuff, events) };
            return new TestCustomer(player, services);
        }
        catch (Exception)
        {
            return null;
        }
    }
}
