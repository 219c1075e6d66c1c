namespace Cinderlot.Client.View.Tests.Bindings;

public sealed class BindingTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly ModelItem<int> number = new(0);
    private readonly ModelItemList<string> names = ["a"];
    private readonly Canvas canvas;
    private readonly Probe view;

    public BindingTests()
    {
        stage.Start();
        canvas = SceneObject.WithRect("window").Add<Canvas>();
        view = SceneObject.WithRect("view", canvas.Transform).Add<Probe>();
    }

    [Theory]
    [InlineData(true, "0 open +a +b -b 3")]
    [InlineData(false, "0 +a 1 +b 3 -b open")]
    public void A_view_receives_cached_changes_once_per_frame_and_other_changes_immediately(bool cached, string received)
    {
        view.Watch(number, names, cached);

        number.Set(1);
        names.Add("b");
        number.Set(3);
        names.Remove("b");
        stage.RunFrames(2);

        Assert.Equal(received, string.Join(' ', view.Received));
    }

    [Fact]
    public void A_hidden_view_receives_no_changes_until_it_is_visible()
    {
        view.Watch(number, names, cached: true);
        stage.RunFrames();
        view.Received.Clear();

        canvas.Enabled = false;
        number.Set(1);
        stage.RunFrames();
        number.Set(2);
        Assert.Empty(view.Received);

        canvas.Enabled = true;
        stage.RunFrames();
        Assert.Equal(["2"], view.Received);
    }

    [Theory]
    [InlineData("+b -b", "")]
    [InlineData("-a +a", "-a +a")] // the row of "a" moves to the end of the list
    [InlineData("-a +a -a", "-a")]
    [InlineData("+a -a", "")] // the list already contains "a", so this adds and removes a second "a"
    [InlineData("+b +c -b -a +d", "+c -a +d")]
    public void If_an_item_is_added_and_removed_within_one_frame_the_view_is_not_notified(string changes, string received)
    {
        view.Follow(names);
        stage.RunFrames();
        view.Received.Clear();

        foreach (string change in changes.Split(' '))
        {
            if (change[0] == '+') names.Add(change[1..]);
            else names.Remove(change[1..]);
        }

        stage.RunFrames();
        Assert.Equal(received, string.Join(' ', view.Received));
    }

    [Fact]
    public void If_an_entry_changes_several_times_in_a_frame_the_view_receives_only_the_last_value()
    {
        ModelItemDictionary<string, int> ages = new() { { "a", 1 } };
        view.Follow(ages);

        for (int age = 2; age < 5; age++) ages.Set(new() { ["a"] = age });
        stage.RunFrames();

        Assert.Equal(["open", "+a 4"], view.Received);
    }

    [Fact]
    public void Pending_changes_are_discarded_when_a_view_is_bound_to_another_model_or_destroyed()
    {
        view.Watch(number, names, cached: true);
        number.Set(1);
        view.Watch(new ModelItem<int>(7), [], cached: true);
        stage.RunFrames();
        Assert.Equal(["0", "7", "open"], view.Received);

        view.Watch(number, [], cached: false);
        view.Owner.DestroyNow();
        number.Set(2);
        Assert.Equal("1", view.Received[^1]);
    }

    public void Dispose() => stage.Dispose();

    private sealed class Probe : BaseBindableBehaviour
    {
        public List<string> Received { get; } = [];

        public void Watch(ModelItem<int> number, ModelItemList<string> names, bool cached)
        {
            Unbind();
            Bind(number, value => Received.Add($"{value}"), cached);
            BindToAddItem(names, name => Received.Add($"+{name}"), cached: cached);
            BindToRemoveItem(names, name => Received.Add($"-{name}"), cached);
        }

        public void Follow(ModelItemList<string> names) =>
            BindItems(names, name => Received.Add($"+{name}"), name => Received.Add($"-{name}"));

        public void Follow(ModelItemDictionary<string, int> ages) =>
            BindItems(ages, (name, age) => Received.Add($"+{name} {age}"), name => Received.Add($"-{name}"));

        protected override void OnFirstOpen() => Received.Add("open");
    }
}
