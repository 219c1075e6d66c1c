using System.Reflection;

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Hears of every change in an element and in all that it consists of, now or later.</summary>
internal sealed class ChangeListener
{
    private readonly Action onChange;

    public ChangeListener(IElement element, Action onChange)
    {
        this.onChange = onChange;
        Follow(element);
    }

    /// <summary>Asks the element for its observables, so that a new kind of node is heard without anybody thinking of it here.</summary>
    private void Follow(object element)
    {
        foreach (PropertyInfo property in element.GetType().GetProperties())
        {
            if (property.GetValue(element) is not IReadOnlyModelItem item) continue;

            item.Bind(onChange);
            if (item is not IReadOnlyModelItemList<object> parts) continue;

            parts.BindToAddItem(Follow);
            parts.BindOnCollectionChange(_ => onChange());
            foreach (object part in parts) Follow(part);
        }
    }
}
