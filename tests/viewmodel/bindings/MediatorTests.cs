/*
 * Checks that a mediator over several lists joins their items in list order and reports additions
 * and removals.
 */
namespace Cinderlot.Client.ViewModel.Tests.Bindings;

public class MediatorTests
{
    [Fact]
    public void A_combined_list_contains_the_items_of_all_its_lists_and_is_updated_until_it_is_disposed()
    {
        Car first = new(['a']);
        Car second = new(['b']);
        ModelItemList<Car> cars = [first];
        var heroes = new ModelItemListsMediator<char>(cars);
        string events = "";
        heroes.BindToAddItem(hero => events += $"+{hero}");
        heroes.BindToRemoveItem(hero => events += $"-{hero}");

        cars.Add(second);
        first.Heroes.Add('c');
        Assert.Equal("acb", string.Concat(heroes));
        cars.Remove(first);
        first.Heroes.Add('d');
        heroes.Dispose();
        second.Heroes.Add('e');

        // There is no "+a", because a was present before the binding. Removing the first car
        // reports a and c, disposing reports b, and d and e arrive too late.
        Assert.Equal("+b+c-a-c-b", events);
    }

    private sealed record Car(ModelItemList<char> Heroes) : IContainer<char>
    {
        public IReadOnlyModelItemList<char> Container => Heroes;
    }
}
