namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IValidationInfoButtonViewModel
{
    IReadOnlyModelItem<bool> IsActive { get; }
    IReadOnlyModelItem<string> Text { get; }

    void Click();
}

/// <summary>Counts errors or warnings. The button is visible only if there are any.</summary>
public sealed class ValidationInfoButtonViewModel(string label) : BaseBindable, IValidationInfoButtonViewModel
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<string> text = new("");
    private IReadOnlyModelItemList<IValidationInfo>? infos;
    private Action? onClick;
    private bool available = true;

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<string> Text => text;

    /// <summary>Shows the number of items in this list instead of the number of items in the previous list.</summary>
    public void Initialize(IReadOnlyModelItemList<IValidationInfo> infos, Action onClick)
    {
        Unbind();
        this.infos = infos;
        this.onClick = onClick;
        BindToChangeCollection(infos, _ => Update());
    }

    /// <summary>Sets whether the open screen shows the button.</summary>
    public void UpdateAvailability(bool available)
    {
        this.available = available;
        Update();
    }

    public void Click() => onClick?.Invoke();

    private void Update()
    {
        text.Set($"{label} ({infos?.Count})");
        isActive.Set(available && infos?.Count > 0);
    }
}
