namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class ReservationListTests
{
    private readonly ReservationList<string> list = new();

    [Fact]
    public void Elements_that_a_refill_has_replaced_can_still_be_reserved_until_the_next_refill()
    {
        list.Set(["a"]);
        list.Set(["b"]);
        list.Set(["c"]);

        Assert.Equal(["c"], list.CurrentObjects);
        Assert.Equal(["b", "c"], list.AllObjects);
        Assert.Equal("No one object to reserve - String", Record.Exception(() => list.ReserveObject(each => each == "a"))?.Message);
    }

    [Fact]
    public void A_reserved_element_stays_available_until_it_is_removed()
    {
        list.Set(["a", "x"]);
        list.ReserveObject(each => each == "a");
        list.Set(["b"]);
        list.Set(["c"]);
        Assert.Equal(("a", null), (list.TryGet(each => each == "a"), list.TryGet(each => each == "x")));

        list.Remove(each => each == "a");

        Assert.False(list.Contains(each => each == "a"));
    }
}
