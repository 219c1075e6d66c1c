/*
 * Fills one row of the recipe list from a recipe: its cell, notification mark, opacity and texts.
 * The row does not decide what a click does; the owner of the list passes that in as an action.
 */
using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>A recipe in the list, with the crafted item and its purpose. A blueprint that the player does not have is pale.</summary>
public sealed class WorkshopMainscreenDrawingView : BaseBindableBehaviour
{
    private const float PaleAlpha = 0.5f;

    private AdvancedButton button = null!;
    private CanvasGroup canvasGroup = null!;
    private CellContentView cellContentView = null!;
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private CommonNewNotificationView newNotificationView = null!;

    public void Initialize(IReceipt receipt, Action onClick)
    {
        button.Setup(onClick, SoundManager);
        cellContentView.Show(receipt.Product);
        newNotificationView.Initialize(receipt.NewNotification);
        // Only a blueprint whose Available is false gets 0.5; other recipes stay opaque. The value
        // is read once here, not bound.
        canvasGroup.Alpha = receipt is IBlueprint { Available.Value: false } ? PaleAlpha : 1;
        BindLocalized(() => ShowTexts(receipt.Product));
    }

    private void ShowTexts(IProduct product)
    {
        // The key is in lower case, so a DescriptionKey of "Helmet" would give "typeenum_helmet".
        string type = Localization.GetText("typeenum_" + product.DescriptionKey.ToLowerInvariant());
        nameText.Text = product.NameWithGrade(Localization);
        descriptionText.Text =
            $"{$"{type}:".Color(UIColors.Corn)} {Localization.GetText(Helper.GetDrawingitemDescriptionKey(product.CategoryKey))}";
    }
}
