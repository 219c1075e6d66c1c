/*
 * Checks when and in which order the listeners of an observable value are called. A change stores
 * the new value first, then calls the typed listeners and after them the untyped ones. The tests
 * look at equal values, at listeners that set values, bind, unbind or throw during a notification,
 * and at the memory that a change uses.
 */
namespace Cinderlot.Client.Model.Tests.Bindings;

public class ModelItemTests
{
    private readonly List<string> notifications = [];

    [Theory]
    [InlineData(false, "typed 2, untyped")]
    [InlineData(true, "typed 1.00, untyped, typed 2, untyped")]
    public void An_item_without_an_equality_check_notifies_its_listeners_even_if_the_new_value_equals_the_old_one(
        bool withoutCheck, string expected)
    {
        // The values 1.0 and 1.00 are equal as decimals but are printed differently, so the text
        // shows whether the equal value has been stored and announced.
        ModelItem<decimal> item = withoutCheck ? new ModelItemWithoutCheck<decimal>(1.0m) : new ModelItem<decimal>(1.0m);
        // Bound first but called last, because typed listeners take precedence over untyped ones.
        item.Bind(() => notifications.Add("untyped"));
        item.Bind(value => notifications.Add(FormattableString.Invariant($"typed {value}")));

        item.Value = 1.00m;
        item.Value = 2;

        Assert.Equal(expected, string.Join(", ", notifications));
    }

    [Fact]
    public void If_a_listener_changes_a_value_the_other_listeners_receive_the_newer_value_before_the_older_one()
    {
        var item = new ModelItem<int>(0);
        // Setting 2 inside the notification about 1 starts a nested one, which reaches the second
        // listener before the outer one goes on. The equality check ends the recursion: when this
        // listener sets 2 again, nothing changes.
        item.Bind(_ => item.Set(2));
        item.Bind(value => notifications.Add($"{value} while it is {item.Value}"));

        item.Set(1);

        Assert.Equal(["2 while it is 2", "1 while it is 2"], notifications);
    }

    [Fact]
    public void A_typed_listener_that_is_bound_during_a_notification_is_called_only_from_the_next_notification_on()
    {
        var item = new ModelItem<int>(0);
        void Old(int value) => notifications.Add($"old {value}");
        void Rebind(int value)
        {
            // Old is unbound here but still receives the running notification, because the typed
            // listeners to call were settled when it began. The new typed listener therefore
            // misses 1, while the untyped one is bound in time for its turn.
            item.Unbind(Rebind);
            item.Unbind(Old);
            item.Bind(next => notifications.Add($"new {next}"));
            item.Bind(() => notifications.Add("untyped"));
        }

        item.Bind(Rebind);
        item.Bind(Old);
        item.Set(1);
        item.Set(2);

        Assert.Equal(["old 1", "untyped", "new 2", "untyped"], notifications);
    }

    [Fact]
    public void A_listener_that_was_bound_twice_and_unbound_once_is_still_called_once()
    {
        var item = new ModelItem<string>("a");
        IReadOnlyModelItem<object> general = item;
        void Record(object value) => notifications.Add($"object {value}");
        // The call on start passes the current value, which gives the first "a".
        item.Bind(notifications.Add, invokeOnStart: true);
        general.Bind(Record);
        general.Bind(Record);
        // Takes away one of the two bindings. Unlike a list, an item accepts the same listener
        // twice.
        general.Unbind(Record);

        item.Set("b");

        Assert.Equal(["a", "b", "object b"], notifications);
    }

    [Fact]
    public void An_exception_in_a_listener_ends_the_notification_but_the_item_keeps_its_new_value()
    {
        var item = new ModelItem<int>(0);
        item.Bind(_ => throw new TimeoutException());
        item.Bind(_ => notifications.Add("later"));

        Assert.Throws<TimeoutException>(() => item.Set(1));

        Assert.Equal(1, item.Value);
        Assert.Empty(notifications);
    }

    [Fact]
    public void Setting_a_value_with_ten_listeners_allocates_no_memory()
    {
        var item = new ModelItem<decimal>(0);
        for (int i = 0; i < 10; i++) item.Bind(_ => { });
        // Makes one change before measuring, so that memory needed once at the first notification
        // is not counted. The value -1 also differs from the 0 that the loop sets first, so each
        // of the 100 calls really notifies.
        item.Set(-1);

        // Counts the memory of this thread alone, so tests running in parallel on other threads
        // don't matter.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) item.Set(i);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
