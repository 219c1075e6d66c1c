using Brassfold.Cinderlot.Lib.Save;
using Samples;
using Samples.Plain;

[assembly: Released("1.0", typeof(Caravan), 2, "")]

namespace Cinderlot.Build.Tests;

public class FieldwiseConstructorTests
{
    [Fact]
    public void Fields_are_taken_in_declaration_order_and_messages_are_shared()
    {
        var driver = new Driver(driver_: 7, @event: true);

        var caravan = new Caravan("Dust", driver, [driver], new Dictionary<string, int> { ["water"] = 3 });

        Assert.Equal(new Caravan { Name = "Dust", Driver = driver, Guards = { driver }, Cargo = { ["water"] = 3 } }, caravan);
        Assert.Equal(new Driver { Driver_ = 7, Event = true }, driver);
        Assert.Same(driver, caravan.Driver);
        Assert.Same(driver, caravan.Guards[0]);
    }

    [Fact]
    public void Absent_messages_lists_and_maps_leave_their_fields_empty() =>
        Assert.Equal(new Caravan(), new Caravan("", null, null, null));

    [Fact]
    public void An_absent_text_is_refused() =>
        Assert.Throws<ArgumentNullException>("value", () => new Caravan(null!, null, null, null));

    [Fact]
    public void A_message_that_has_grown_is_still_built_as_it_was_when_released() =>
        Assert.Equal(new Caravan("Dust", new Driver(), null, null), new Caravan("Dust", new Driver()));

    [Fact]
    public void An_excluded_namespace_gets_none() => Assert.Null(typeof(Sign).GetConstructor([typeof(string)]));
}
