using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Npc;

/// <summary>A person at the outpost. A click opens the dialogue.</summary>
public sealed class NpcView : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private TextLabel npcName = null!;
    private Image charImage = null!;
    private Image light = null!;
    private CommonNewNotificationView notification = null!;

    private INpcViewModel person = null!;

    public bool Shown => person.Show.Value;

    public void Initialize(INpcViewModel viewModel)
    {
        person = viewModel;
        charImage.Sprite = Helper.GetSprite($"outpost/people/{viewModel.IconKey}");
        light.Sprite = Helper.GetSprite($"outpost/light/{viewModel.IconKey}");
        notification.Initialize(viewModel.Notification);
        button.Setup(viewModel.OnClick, SoundManager);
        BindText(npcName, viewModel.Name);
        Bind(viewModel.Show, Owner.SetActive, cached: false);
    }

    public void OnClick() => button.Invoke();
}
