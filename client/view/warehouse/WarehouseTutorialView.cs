using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The tutorial about the warehouse: recycling a fuel can, throwing junk away, and opening the tab with equipment.</summary>
public sealed class WarehouseTutorialView : CanvasTutorialProviderView
{
    private const string CanName = $"{WarehouseTutorialViewModel.FuelCan}_name";
    private const string RubbishName = $"{WarehouseTutorialViewModel.Rubbish}_name";

    private RectTransform tabs = null!;
    private RectTransform equipmentTab = null!;
    private RectTransform rightButton = null!;
    private RectTransform sortingButton = null!;
    private IWarehouseViewModel warehouse = null!;

    [Inject]
    public void Initialize(WarehouseTutorialViewModel tutorial, IWarehouseViewModel warehouse)
    {
        base.Initialize(tutorial);
        this.warehouse = warehouse;

        // Another tab may be open when a stage starts, so each stage that needs a certain tab opens it.
        AddStage(tutorial.Intro, 0.2f, Next, first: warehouse.OpenGeneralTab);
        AddStage(
            tutorial.Salvage,
            0.2f,
            () => Find(CanName) is { } can ? [Finger(can, can.OnTutorialClick + Next)] : null,
            first: warehouse.OpenGeneralTab);
        AddStage(tutorial.Dump, 0.5f, () => [Finger(rightButton, Next)], first: warehouse.OpenGeneralTab);
        AddStage(
            tutorial.DumpTrash,
            0.2f,
            () => Find(RubbishName) is { } pile ? [Finger(pile, pile.OnTutorialClick + Next)] : null,
            first: StartDumping);
        AddStage(tutorial.DumpMany, 0.2f, () => Find(RubbishName) is { } pile ? [Hold(pile)] : null, first: StartDumping);
        AddStage(
            tutorial.Sections,
            0.5f,
            () => [Fader(tabs), Finger(equipmentTab, warehouse.OpenEquipmentTab + Next)],
            first: StopDumping);
        AddStage(
            tutorial.SalvageEquipment,
            0.5f,
            Next,
            () => [Highlighter(rightButton), Fader(rightButton)],
            first: warehouse.OpenEquipmentTab);
        AddStage(
            tutorial.Sorting,
            0.5f,
            Next + warehouse.DoCloseAction,
            () => [Fader(sortingButton), Highlighter(sortingButton, Next + warehouse.DoCloseAction)],
            first: warehouse.OpenEquipmentTab);
    }

    private CellContentView? Find(string nameKey) => Get<Warehouse>()!.ScrollTo(nameKey);

    /// <summary>
    /// Returns the area of a cell that the player must press and hold. A player who releases the cell too early can try again.
    /// </summary>
    private HoldRectAreaView Hold(CellContentView pile)
    {
        return new HoldRectAreaView(pile.RectTransform, AreaTypeEnum.FingerHighlighter, Press, Release);

        // The previous stage may have thrown away the last item of the stack. Its cell disappears only after the server's response, so
        // check whether it still exists.
        void Press()
        {
            if (pile.Exists()) pile.OnTutorialHold();
        }

        void Release()
        {
            if (pile.Exists()) pile.OnTutorialHoldEnd();
            else Next();
        }
    }

    private void StartDumping()
    {
        warehouse.OpenGeneralTab();
        warehouse.SetDumpModeActivity(true);
    }

    private void StopDumping() => warehouse.SetDumpModeActivity(false);
}
