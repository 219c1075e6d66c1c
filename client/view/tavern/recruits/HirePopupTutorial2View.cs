using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The part of the short tutorial about hiring in which the player pays for the recruit.</summary>
public sealed class HirePopupTutorial2View : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(HireConfirmTutorial2ViewModel tutorial)
    {
        base.Initialize(tutorial);
        HirePopupView window = Get<HirePopupView>()!;
        ButtonInfo hireForCoins = window.SoftPaymentOptionBuyButtonInfo;

        AddStage(tutorial.HirePopup, 0.1f, () =>
        [
            Fader(window.Content),
            Finger(hireForCoins.RectTransform, Next + hireForCoins.Invoke),
        ]);
    }
}
