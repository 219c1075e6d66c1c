using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.ViewModel.Tests.Markers;

public sealed class NewMarkerTests : IDisposable, INewNotificationEntitiesHolder
{
    private readonly Stage stage = new();
    private readonly CraftItem bolt = new(1, "bolt", 1, RarityEnum.Common, 1);
    private ModelItemList<IItem> items = [];

    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Item;

    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => items;

    [Fact]
    public void The_badge_of_a_tab_disappears_after_its_new_item_was_shown_twice_even_if_the_game_restarts_in_between()
    {
        NewNotificationProvider provider = Start();
        IItemViewModel cell = ItemViewModelFactory.Create(bolt, provider: provider);
        var tab = new NewNotificationViewModel(provider, NewNotificationEntityEnum.Item, count: 2);
        Assert.True(cell.NewNotification!.Value.Value);

        cell.SetItemDisplayed();
        provider.Service();
        Assert.Equal((false, true), (cell.NewNotification.Value.Value, tab.Value.Value));

        provider = Start();
        tab = new NewNotificationViewModel(provider, NewNotificationEntityEnum.Item, count: 2);
        provider.SetEntityDisplayed(bolt);
        Assert.False(tab.Value.Value);
    }

    [Theory]
    [InlineData("""{"Item":["1"]}""", 1)]
    [InlineData("""{"entities":[{"key":"1","counter":3,"type":7}]}""", 3)]
    [InlineData("""{"Item":""", 0)]
    [InlineData("[4]", 0)]
    public void The_saved_markers_of_new_items_can_be_read_in_both_the_old_and_the_new_format(string stored, int count)
    {
        PlayerPrefsWrapper.SetNewNotifications(stored);

        Assert.Equal(count, Start().GetEntities(NewNotificationEntityEnum.Item)[bolt].Value);
    }

    public void Dispose() => stage.Dispose();

    private NewNotificationProvider Start()
    {
        items = [];
        var provider = new NewNotificationProvider(new FakeTimeProvider());
        provider.Initialize([this]);
        items.Add(bolt);
        return provider;
    }
}
