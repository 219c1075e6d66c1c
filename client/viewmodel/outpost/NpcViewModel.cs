using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface INpcViewModel
{
    string Name { get; }
    string IconKey { get; }
    string WelcomeLocaleKey { get; }

    /// <summary>Whether this person offers a quest or has given one that is still active.</summary>
    IReadOnlyModelItem<bool> Show { get; }

    INewNotificationViewModel Notification { get; }
    void OnClick();
}

/// <summary>View-model of a person at the outpost. The person is visible while he has a quest for the player.</summary>
public sealed class NpcViewModel : BaseBindable, INpcViewModel
{
    private readonly INpcModel npc;
    private readonly ModelItem<bool> show = new(false);

    public NpcViewModel(INpcModel npc, INewNotificationProvider markers)
    {
        this.npc = npc;
        Notification = Own(new FlaggedNotificationViewModel(markers, NewNotificationEntityEnum.Npc, npc.Notification));
        BindToAddItem(npc.Quests, quest => BindWithoutArgument(quest.State, () => show.Set(npc.Quests.Any(any => any.IsOffered))));
    }

    public string Name => npc.Name;

    public string IconKey => npc.IconKey;

    public string WelcomeLocaleKey => npc.WelcomeLocaleKey;

    public IReadOnlyModelItem<bool> Show => show;

    public INewNotificationViewModel Notification { get; }

    public void OnClick() => npc.OnClick();
}
