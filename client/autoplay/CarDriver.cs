using System.Numerics;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Cinderlot.Autoplay;

/// <summary>Scrolls the map to a cell and drives there.</summary>
public sealed class CarDriver(UiDriver ui)
{
    private const int MaxDrags = 20;

    // The longest drag of the map, as a fraction of the screen.
    private static readonly Vector2 MaxDrag = new(0.38f, 0.25f);

    private Vector2 Screen => new(ui.Stage.Display.Width, ui.Stage.Display.Height);

    /// <summary>
    /// Drives to a cell. The first click shows the path, and the second one starts the car. If the path is already visible, one click is
    /// enough.
    /// </summary>
    public void DriveTo(Int2 cell)
    {
        if (ui.Get<IMapViewModel>().CurrentLocation.PathDrawer.Value is not [.., var end] || end != cell) Press(cell);
        Press(cell);
    }

    private void Press(Int2 cell)
    {
        for (int drags = 0; !CanPress(cell); drags++)
        {
            if (drags == MaxDrags) throw new StuckException($"The map cannot be scrolled to the cell {cell}");

            Vector2 middle = Screen / 2;
            Vector2 distance = middle - PointOf(cell);
            ui.Stage.Drag(middle, middle + Vector2.Clamp(distance, -Screen * MaxDrag, Screen * MaxDrag));
            ui.Wait(0.2);
        }

        ui.Stage.Click(PointOf(cell));
        ui.Wait(0.2);
    }

    private bool CanPress(Int2 cell)
    {
        Vector2 point = PointOf(cell);
        return ui.Stage.Input.HitTest(point) is { } top
            && VisibleObjects.FindPressed(top.Transform)?.Get<TouchMovementDetector>() is not null;
    }

    private Vector2 PointOf(Int2 cell)
    {
        Vector2 position = ui.Get<IMapViewModel>().CurrentLocation.DrawParams.PositionOf(cell);
        return ui.Stage.Display.MainCamera.WorldToScreen(new(position, 0)).XY();
    }
}
