/*
 * Tests the constructors that the build generates for message classes, with one parameter for each
 * field. The `Released` attribute above the namespace records that `Caravan` once had a
 * constructor with two parameters, which must remain beside the one with four.
 */
using Brassfold.Cinderlot.Lib.Save;
using Samples;
using Samples.Plain;

[assembly: Released("1.0", typeof(Caravan), 2, "")]

namespace Cinderlot.Build.Tests;

public class FieldwiseConstructorTests
{
    [Fact]
    public void A_generated_constructor_takes_the_fields_in_declaration_order()
    {
        // The named arguments also fix the parameter names, including those that resemble a
        // keyword or end with an underscore.
        var driver = new Driver(driver_: 7, @event: true);

        var caravan = new Caravan("Dust", driver, [driver], new Dictionary<string, int> { ["water"] = 3 });

        Assert.Equal(new Caravan { Name = "Dust", Driver = driver, Guards = { driver }, Cargo = { ["water"] = 3 } }, caravan);
        Assert.Equal(new Driver { Driver_ = 7, Event = true }, driver);
        // Equality compares contents, so these two checks are needed to show that the driver is
        // stored and not copied.
        Assert.Same(driver, caravan.Driver);
        Assert.Same(driver, caravan.Guards[0]);
    }

    [Fact]
    public void A_generated_constructor_leaves_a_field_empty_if_its_argument_is_null() =>
        Assert.Equal(new Caravan(), new Caravan("", null, null, null));

    /// <summary>
    /// "value" is the parameter name in the exception, not the name of the field.
    /// </summary>
    [Fact]
    public void A_generated_constructor_rejects_null_for_a_text() =>
        Assert.Throws<ArgumentNullException>("value", () => new Caravan(null!, null, null, null));

    [Fact]
    public void New_fields_do_not_remove_the_released_constructor_of_a_message() =>
        Assert.Equal(new Caravan("Dust", new Driver(), null, null), new Caravan("Dust", new Driver()));

    [Fact]
    public void Messages_in_an_excluded_namespace_get_no_generated_constructor() =>
        Assert.Null(typeof(Sign).GetConstructor([typeof(string)]));
}
