using Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The window in which the player crafts an item in any quantity.</summary>
public sealed class ItemCraftWindowView : CraftWindowView
{
    private SceneObject materialsHint = null!;
    private QuantitySliderView quantitySliderView = null!;
    private AmountFieldView amountFieldView = null!;
    private ButtonInfo craftMaxButtonInfo = null!;
    private QuestItemView storyThing = null!;

    [Inject]
    public void Initialize(IItemCraftWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        Bind(viewModel.Price.LacksMaterials, materialsHint.SetActive);
        quantitySliderView.Initialize(viewModel.QuantitySlider);
        amountFieldView.Initialize(viewModel.AmountField, viewModel.QuantitySlider.SetValueInteractive);
        BindCraft(craftMaxButtonInfo, "workshop_itemcraft_craftmax", viewModel.CraftMax, viewModel.CraftMaxInteractive, viewModel.Price);
        viewModel.OnQuestItemCrafted += Celebrate;
        OnUnbind(() => viewModel.OnQuestItemCrafted -= Celebrate);
        BindLocalized(ShowMaxAmount, viewModel.QuantitySlider.MaxValue);

        void Celebrate(RarityEnum rarity) => storyThing.Show(viewModel.Product.Value!, rarity, viewModel.Close);

        void ShowMaxAmount()
        {
            int max = viewModel.QuantitySlider.MaxValue.Value;
            craftMaxButtonInfo.SetText(Localization.GetText("workshop_itemcraft_craftmax") + (max > 1 ? $": {max}" : ""));
        }
    }

    protected override void OnWindowCloseComplete()
    {
        base.OnWindowCloseComplete();
        storyThing.Hide();
    }
}
