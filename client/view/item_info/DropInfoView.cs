using Brassfold.Cinderlot.ViewModel.DropInfo;

namespace Brassfold.Cinderlot.View.DropInfo;

/// <summary>Shows one of the possible contents of a chest, with its probability.</summary>
public sealed class DropInfoView : CustomBehaviour
{
    private CellContentView cellContentViewTemplate = null!;
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private TextLabel dropChancetext = null!;

    [SetByCode]
    private CellContentView? instantiatedCell;

    private IDropInfoCellContentViewModel? shown;

    public void SetDropInfo(IDropInfoCellContentViewModel dropInfo)
    {
        if (shown?.Equals(dropInfo) != true)
        {
            shown = dropInfo;
            instantiatedCell?.Owner.Destroy();
            instantiatedCell = cellContentViewTemplate.Show(dropInfo);
        }

        nameText.Text = Localization.GetText(dropInfo.NameKey);
        descriptionText.Text = Localization.GetText(dropInfo.DescriptionKey);
        string chance = $"{dropInfo.Chance:0.#%}".Color(dropInfo.Chance == 1 ? UIColors.Green : UIColors.Corn);
        dropChancetext.Text = $"{Localization.GetText("dropinfo_label_dropchance")} {chance}";
    }
}
