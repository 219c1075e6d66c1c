using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The part of the long tutorial about hiring in which the player pays for the recruit.</summary>
public sealed class HirePopupTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(HireConfirmTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        HirePopupView window = Get<HirePopupView>()!;
        ButtonInfo hireForCoins = window.SoftPaymentOptionBuyButtonInfo;

        AddStage(tutorial.Window, 0.1f, Next, () => [Fader(window.Content), Highlighter(window.Content, Next)]);
        AddStage(tutorial.Confirm, 0.1f, () => [Finger(hireForCoins.RectTransform, Next + hireForCoins.Invoke)]);
    }
}
