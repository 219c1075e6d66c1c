using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// A rarity that the player can select for crafting. A locked rarity shows the workshop level that unlocks it, and a click on it shows a
/// message about this requirement.
/// </summary>
public sealed class RaritySelectWindowRarityButtonView : Behaviour
{
    private GradeButtonView grade = null!;
    private SceneObject padlock = null!;
    private FingerNewNotificationView fingerNewNotificationView = null!;

    public void Initialize(IRaritySelectWindowRarityButtonViewModel viewModel)
    {
        padlock.SetActive(viewModel.IsLocked);
        if (viewModel.IsLocked)
        {
            grade.Initialize(viewModel.Rarity, "workshop_equipcraft_raritylist_lowlvl", viewModel.Click, viewModel.UnlockLevel);
            grade.Lock(viewModel.Click);
            return;
        }

        grade.Initialize(viewModel.Rarity, secondaryKey: null, viewModel.Click);
        fingerNewNotificationView.Initialize(viewModel.RarityNewNotification);
    }
}
