using System.Globalization;
using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>Shows how much the player has of one currency or resource, and sets a new amount.</summary>
public sealed class PurseEntryView : BaseBindableBehaviour
{
    private TextLabel entryName = null!;
    private TextLabel amount = null!;
    private InputField inputField = null!;
    private Button setButton = null!;

    public void Show(ResourceAmount entry)
    {
        entryName.Text = entry.Name;
        Bind(entry.Amount, value => amount.Text = $"{value:N0}");
        setButton.OnClick.Add(Send);
        inputField.OnSubmit.Add(_ => Send());

        void Send()
        {
            if (long.TryParse(inputField.Text, CultureInfo.InvariantCulture, out long typed)) entry.Send(int.CreateSaturating(typed));
        }
    }
}
