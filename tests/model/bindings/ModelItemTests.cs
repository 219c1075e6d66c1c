namespace Cinderlot.Client.Model.Tests.Bindings;

public class ModelItemTests
{
    private readonly List<string> heard = [];

    [Theory]
    [InlineData(false, "typed 2, untyped")]
    [InlineData(true, "typed 1.00, untyped, typed 2, untyped")]
    public void An_equal_value_notifies_only_without_the_check(bool withoutCheck, string expected)
    {
        ModelItem<decimal> item = withoutCheck ? new ModelItemWithoutCheck<decimal>(1.0m) : new ModelItem<decimal>(1.0m);
        item.Bind(() => heard.Add("untyped"));
        item.Bind(value => heard.Add(FormattableString.Invariant($"typed {value}")));

        item.Value = 1.00m;
        item.Value = 2;

        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void A_change_inside_a_notification_runs_at_once_and_the_outer_one_keeps_its_value()
    {
        var item = new ModelItem<int>(0);
        item.Bind(_ => item.Set(2));
        item.Bind(value => heard.Add($"{value} while it is {item.Value}"));

        item.Set(1);

        Assert.Equal(["2 while it is 2", "1 while it is 2"], heard);
    }

    [Fact]
    public void Binding_inside_a_notification_counts_from_the_next_one_except_for_untyped_receivers()
    {
        var item = new ModelItem<int>(0);
        void Old(int value) => heard.Add($"old {value}");
        void Rebind(int value)
        {
            item.Unbind(Rebind);
            item.Unbind(Old);
            item.Bind(next => heard.Add($"new {next}"));
            item.Bind(() => heard.Add("untyped"));
        }

        item.Bind(Rebind);
        item.Bind(Old);
        item.Set(1);
        item.Set(2);

        Assert.Equal(["old 1", "untyped", "new 2", "untyped"], heard);
    }

    [Fact]
    public void Receivers_of_a_base_type_share_an_item_with_the_others_and_each_unbind_removes_one()
    {
        var item = new ModelItem<string>("a");
        IReadOnlyModelItem<object> general = item;
        void Hear(object value) => heard.Add($"object {value}");
        item.Bind(heard.Add, invokeOnStart: true);
        general.Bind(Hear);
        general.Bind(Hear);
        general.Unbind(Hear);

        item.Set("b");

        Assert.Equal(["a", "b", "object b"], heard);
    }

    [Fact]
    public void A_receiver_that_throws_ends_the_notification_but_the_value_stays()
    {
        var item = new ModelItem<int>(0);
        item.Bind(_ => throw new TimeoutException());
        item.Bind(_ => heard.Add("later"));

        Assert.Throws<TimeoutException>(() => item.Set(1));

        Assert.Equal(1, item.Value);
        Assert.Empty(heard);
    }

    [Fact]
    public void Setting_a_value_with_ten_receivers_allocates_nothing()
    {
        var item = new ModelItem<decimal>(0);
        for (int i = 0; i < 10; i++) item.Bind(_ => { });
        item.Set(-1);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) item.Set(i);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
