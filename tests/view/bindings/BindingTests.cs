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
    public void Cached_values_come_once_a_frame_after_every_list_change_and_others_at_once(bool cached, string heard)
    {
        view.Watch(number, names, cached);

        number.Set(1);
        names.Add("b");
        number.Set(3);
        names.Remove("b");
        stage.RunFrames(2);

        Assert.Equal(heard, string.Join(' ', view.Heard));
    }

    [Fact]
    public void A_hidden_view_hears_nothing_until_it_shows_and_opens_only_once()
    {
        view.Watch(number, names, cached: true);
        stage.RunFrames();
        view.Heard.Clear();

        canvas.Enabled = false;
        number.Set(1);
        stage.RunFrames();
        number.Set(2);
        Assert.Empty(view.Heard);

        canvas.Enabled = true;
        stage.RunFrames();
        Assert.Equal(["2"], view.Heard);
    }

    [Fact]
    public void What_waited_when_a_view_was_bound_anew_or_destroyed_is_dropped()
    {
        view.Watch(number, names, cached: true);
        number.Set(1);
        view.Watch(new ModelItem<int>(7), [], cached: true);
        stage.RunFrames();
        Assert.Equal(["0", "7", "open"], view.Heard);

        view.Watch(number, [], cached: false);
        view.Owner.DestroyNow();
        number.Set(2);
        Assert.Equal("1", view.Heard[^1]);
    }

    public void Dispose() => stage.Dispose();

    private sealed class Probe : BaseBindableBehaviour
    {
        public List<string> Heard { get; } = [];

        public void Watch(ModelItem<int> number, ModelItemList<string> names, bool cached)
        {
            Unbind();
            Bind(number, value => Heard.Add($"{value}"), cached);
            BindToAddItem(names, name => Heard.Add($"+{name}"), cached: cached);
            BindToRemoveItem(names, name => Heard.Add($"-{name}"), cached);
        }

        protected override void OnFirstOpen() => Heard.Add("open");
    }
}
