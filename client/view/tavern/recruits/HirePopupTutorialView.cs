using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The part of the long tutorial about hiring in which the player pays for the recruit.</summary>
public sealed class HirePopupTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(HireConfirmTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        HirePopupView window = Get<HirePopupView>()!;
        ButtonInfo hireForCoins = window.SoftPaymentOptionBuyButtonInfo;

        Teach(lesson.Window, 0.1f, Next, () => [Fader(window.Content), Highlighter(window.Content, Next)]);
        Teach(lesson.Confirm, 0.1f, () => [Finger(hireForCoins.RectTransform, Next + hireForCoins.Invoke)]);
    }
}
