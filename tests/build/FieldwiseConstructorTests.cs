using Brassfold.Cinderlot.Lib.Save;
using Samples;
using Samples.Plain;

[assembly: Released("1.0", typeof(Caravan), 2, "")]

namespace Cinderlot.Build.Tests;

public class FieldwiseConstructorTests
{
    [Fact]
    public void The_constructor_takes_fields_in_declaration_order_and_does_not_copy_messages()
    {
        var driver = new Driver(driver_: 7, @event: true);

        var caravan = new Caravan("Dust", driver, [driver], new Dictionary<string, int> { ["water"] = 3 });

        Assert.Equal(new Caravan { Name = "Dust", Driver = driver, Guards = { driver }, Cargo = { ["water"] = 3 } }, caravan);
        Assert.Equal(new Driver { Driver_ = 7, Event = true }, driver);
        Assert.Same(driver, caravan.Driver);
        Assert.Same(driver, caravan.Guards[0]);
    }

    [Fact]
    public void Null_for_messages_lists_and_maps_leaves_their_fields_empty() =>
        Assert.Equal(new Caravan(), new Caravan("", null, null, null));

    [Fact]
    public void Null_for_a_text_is_rejected() =>
        Assert.Throws<ArgumentNullException>("value", () => new Caravan(null!, null, null, null));

    [Fact]
    public void A_message_with_new_fields_keeps_its_released_constructor() =>
        Assert.Equal(new Caravan("Dust", new Driver(), null, null), new Caravan("Dust", new Driver()));

    [Fact]
    public void Messages_in_an_excluded_namespace_get_no_constructor() => Assert.Null(typeof(Sign).GetConstructor([typeof(string)]));
}
