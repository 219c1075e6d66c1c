using Brassfold.Cinderlot.ViewModel.DropInfo;

namespace Brassfold.Cinderlot.View.DropInfo;

/// <summary>Lists a group of drops of which the player gets one.</summary>
public sealed class DropPoolView : CustomBehaviour
{
    private readonly ReusedViews<DropInfoView> rows = new();

    private TextLabel labelText = null!;
    private DropInfoView dropInfoViewTemplate = null!;

    public void SetDropPools(IEnumerable<IDropInfoCellContentViewModel> dropPool, int index, bool showIndex)
    {
        string label = Localization.GetText("dropinfo_label_slot");
        labelText.Text = showIndex ? $"{label} {index}" : label;

        rows.Free();
        foreach (IDropInfoCellContentViewModel drop in dropPool) rows.Take(dropInfoViewTemplate).SetDropInfo(drop);
    }
}
