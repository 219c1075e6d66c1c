using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Expedition;

public interface IInputCarNameInfo
{
    /// <summary>Fills the window. Title and button are localisation keys.</summary>
    void Show(string title, string actionButtonText, bool randomNameOnStart, IPrice? price, Action<string> actionOnAccept);
}

public interface IReadOnlyInputCarNameInfo
{
    IReadOnlyModelItem<IPrice?> Price { get; }
    IReadOnlyModelItem<string> Title { get; }
    IReadOnlyModelItem<string> ActionButtonText { get; }

    /// <summary>False when the window opens with the name that the car has. Notifies at every opening.</summary>
    IReadOnlyModelItem<bool> RandomNameOnStart { get; }

    void Accept(string inputValue);
}

/// <summary>The content of the one window that names a car, be it bought or renamed.</summary>
public sealed class InputCarNameInfo : IInputCarNameInfo, IReadOnlyInputCarNameInfo
{
    private readonly ModelItem<IPrice?> price = new(null);
    private readonly ModelItem<string> title = new("error");
    private readonly ModelItem<string> actionButtonText = new("error");
    private readonly ModelItemWithoutCheck<bool> randomNameOnStart = new(false);
    private Action<string>? actionOnAccept;

    public IReadOnlyModelItem<IPrice?> Price => price;
    public IReadOnlyModelItem<string> Title => title;
    public IReadOnlyModelItem<string> ActionButtonText => actionButtonText;
    public IReadOnlyModelItem<bool> RandomNameOnStart => randomNameOnStart;

    public void Show(string title, string actionButtonText, bool randomNameOnStart, IPrice? price, Action<string> actionOnAccept)
    {
        this.title.Set(title);
        this.actionButtonText.Set(actionButtonText);
        this.randomNameOnStart.Set(randomNameOnStart);
        this.price.Set(price);
        this.actionOnAccept = actionOnAccept;
    }

    public void Accept(string inputValue) => actionOnAccept?.Invoke(inputValue);
}
