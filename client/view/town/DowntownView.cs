using System.Numerics;

namespace Brassfold.Cinderlot.View.Downtown;

/// <summary>The town, which scrolls horizontally. It is not hidden behind a window, because some windows only dim it.</summary>
public sealed class DowntownView : InteractableView
{
    private ScrollView scrollRect = null!;
    private List<BuildingView> buildingViews = null!;
    private SceneObject[] extraDisabledObjcts = [];

    [SetByCode]
    private IDowntownViewModel downtown = null!;

    [Inject]
    public void Initialize(IDowntownViewModel viewModel)
    {
        base.Initialize(viewModel);
        downtown = viewModel;
    }

    public void FocusBuilding(BuildingType buildingType)
    {
        float position = GetScrollRectHorizontalNormalizedPosition(buildingType);
        scrollRect.HorizontalNormalizedPosition = position;

        // Report the scroll position here, because the scroll view does not report it in its first frame.
        downtown.SetScrollRectPosition(position);
        downtown.BuildingFocused(buildingType);
    }

    /// <summary>Returns the scroll position that shows a building as close to the centre of the screen as possible.</summary>
    public float GetScrollRectHorizontalNormalizedPosition(BuildingType buildingType)
    {
        RectTransform town = scrollRect.Content!;
        float hidden = town.Rect.Size.X - scrollRect.Viewport.Rect.Size.X;
        if (hidden <= 0) return 1;

        Vector3 building = town.PointToLocal(buildingViews.First(view => view.Type == buildingType).IconRect.Position);
        return Math.Clamp((building.X - town.Rect.Center.X) / hidden + 0.5f, 0, 1);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        scrollRect.HorizontalNormalizedPosition = downtown.ScrollRectPosition;
        scrollRect.OnValueChanged.Add(position => downtown.SetScrollRectPosition(position.X));
        BindWithoutArgument(downtown.FocusBuilding, ShowRequestedBuilding);
        BindWithoutArgument(downtown.FocusingBuilding, ShowRequestedBuilding);
    }

    protected override void SetActive(bool value)
    {
        foreach (SceneObject extra in extraDisabledObjcts) extra.SetActive(value);
    }

    private void ShowRequestedBuilding()
    {
        if (downtown.FocusBuilding.Value) FocusBuilding(downtown.FocusingBuilding.Value);
    }
}
