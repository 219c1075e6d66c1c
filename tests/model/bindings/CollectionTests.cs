/*
 * Checks the notifications of observable lists and dictionaries. The tests bind listeners that
 * write short marks into a shared list of strings, change the collection and compare the marks, so
 * both the order of the calls and the state seen by a listener count. They also cover listeners
 * that interfere with a running change, and read-only views.
 */
namespace Cinderlot.Client.Model.Tests.Bindings;

public class CollectionTests
{
    /// <summary>
    /// Setting a list replaces the whole content: "ab" set to "b" removes a and b and then adds b
    /// again, though b was there before. Setting it to its own value must do nothing, since
    /// removing the old items would also empty the source of the new ones.
    /// </summary>
    private static readonly Dictionary<string, Action<ModelItemList<char>>> Changes = new()
    {
        ["add"] = list => list.Add('c'),
        ["remove"] = list => list.Remove('a'),
        ["remove a missing item"] = list => list.Remove('x'),
        ["clear"] = list => list.Clear(),
        ["clear one by one"] = list => list.ClearCollection(),
        ["set"] = list => list.Set(['b']),
        ["set to itself"] = list => list.Set(list.Value),
    };

    private readonly List<string> notifications = [];

    [Theory]
    [InlineData("add", "+c [abc]")]
    [InlineData("remove", "-a [b]")]
    [InlineData("remove a missing item", "")]
    [InlineData("clear", "whole []")]
    [InlineData("clear one by one", "-a [b] -b []")]
    [InlineData("set", "-a [b] -b [] +b [b]")]
    [InlineData("set to itself", "")]
    public void A_list_notifies_its_listeners_after_the_change(string change, string expected)
    {
        var list = new ModelItemList<char>("ab");
        list.BindToAddItem(item => notifications.Add($"+{item}"));
        list.BindToRemoveItem(item => notifications.Add($"-{item}"));
        // Writes the content as it is at the time of the call, which proves that the change has
        // already happened. After Add on "ab" it gives [abc].
        list.BindOnCollectionChange(items =>
            notifications.Add($"[{string.Concat(Enumerable.Range(0, items.Count).Select(i => items[i]))}]"));
        // This listener hears of Clear, which sends no removal of single items, but not of the
        // changes that are announced item by item.
        list.Bind(() => notifications.Add("whole"));

        Changes[change](list);

        Assert.Equal(expected, string.Join(' ', notifications));
    }

    [Fact]
    public void A_listener_can_change_the_list_or_throw_an_exception_while_the_list_is_being_cleared()
    {
        var list = new ModelItemList<char>("abcd");
        // Removing a also takes out c, and the exception comes when b has already been removed. So
        // d alone is left, and the interrupted clearing must not bring back removed items or drop
        // d.
        list.BindToRemoveItem(item =>
        {
            if (item == 'a') list.Remove('c');
            if (item == 'b') throw new TimeoutException();
        });

        Assert.Throws<TimeoutException>(list.ClearCollection);

        Assert.Equal(['d'], list.Value);
    }

    [Fact]
    public void Clearing_a_long_list_is_fast_because_its_items_are_not_shifted_after_each_removal()
    {
        var list = new ModelItemList<int>(Enumerable.Range(0, 10_000));
        // The list hands out its inner storage here, not a copy, so the test can watch its length
        // during the clearing. Taking items out one at a time would shorten it before the last
        // notification and make the time grow with the square of the length.
        List<int> held = list.Value;
        int moves = 0;
        list.BindToRemoveItem(_ => moves += held.Count == 10_000 ? 0 : 1);

        list.ClearCollection();

        Assert.Equal(0, moves);
        Assert.Empty(held);
    }

    [Fact]
    public void Binding_the_same_listener_to_a_list_twice_throws_an_exception()
    {
        var list = new ModelItemList<string>();
        // Both conversions of the same method give equal delegates, so the second binding is
        // recognized as a duplicate. The first one stays in force and is called once.
        list.BindToAddItem(notifications.Add);

        Assert.Throws<ArgumentException>(() => list.BindToAddItem(notifications.Add));

        list.Add("once");
        Assert.Equal(["once"], notifications);
    }

    [Fact]
    public void Adding_a_duplicate_key_to_a_dictionary_or_removing_a_missing_key_throws_an_exception()
    {
        var slots = new ModelItemDictionary<int, string> { { 1, "knife" } };
        slots.BindToAddItem(entry => notifications.Add($"+{entry.Key} {entry.Value}"));
        slots.BindToRemoveItem(entry => notifications.Add($"-{entry.Key} {entry.Value}"));

        Assert.EndsWith("contains key! key: 1", Assert.Throws<InvalidOperationException>(() => slots.Add(1, "axe")).Message);
        Assert.EndsWith("not contains key! key : 2", Assert.Throws<InvalidOperationException>(() => slots.Remove(2)).Message);
        // Replaces the value through a removal and an addition. The failed calls above must leave
        // no marks, or the comparison below fails.
        slots.Set(new() { [1] = "axe" });

        Assert.Equal(["-1 knife", "+1 axe"], notifications);
    }

    [Fact]
    public void Listeners_of_a_read_only_view_are_notified_about_changes_of_its_dictionary()
    {
        var counters = new ModelItemDictionaryOfModelItems<string, int>();
        IReadOnlyModelItemDictionary<string, IReadOnlyModelItem<int>> view = counters;
        // Binding to the count does not call the listener with the current value, so the initial 0
        // leaves no mark and the first one is "chest 3".
        view.BindToAddItem(entry => entry.Value.Bind(count => notifications.Add($"{entry.Key} {count}")));

        counters.Add("chest", new(0));
        counters["chest"].Set(3);

        Assert.Equal(["chest 3"], notifications);
        Assert.Same(counters["chest"], Assert.Single(view).Value);
    }
}
