using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Expedition;

public interface IInputCarNameInfo
{
    /// <summary>
    /// Sets the content of the window in which the player names a car. The title and the text of the button are localisation keys.
    /// </summary>
    void Show(string title, string actionButtonText, bool randomNameOnStart, IPrice? price, Action<string> actionOnAccept);
}

public interface IReadOnlyInputCarNameInfo
{
    IReadOnlyModelItem<IPrice?> Price { get; }
    IReadOnlyModelItem<string> Title { get; }
    IReadOnlyModelItem<string> ActionButtonText { get; }

    /// <summary>
    /// Whether the window opens with a random name. Otherwise it shows the car's current name. Notifies its listeners each time the window
    /// opens.
    /// </summary>
    IReadOnlyModelItem<bool> RandomNameOnStart { get; }

    void Accept(string inputValue);
}

/// <summary>The content of the window in which the player names a car, either a new one or one that he renames.</summary>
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
