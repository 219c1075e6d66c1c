using System.Reflection;

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Reports every change of an element and of its parts, including parts that are added later.</summary>
internal sealed class ChangeListener
{
    private readonly Action onChange;

    public ChangeListener(IElement element, Action onChange)
    {
        this.onChange = onChange;
        Observe(element);
    }

    /// <summary>
    /// Subscribes to all observable properties of the element. Finds them by reflection, so that new node types need no code here.
    /// </summary>
    private void Observe(object element)
    {
        foreach (PropertyInfo property in element.GetType().GetProperties())
        {
            if (property.GetValue(element) is not IReadOnlyModelItem item) continue;

            item.Bind(onChange);
            if (item is not IReadOnlyModelItemList<object> parts) continue;

            parts.BindToAddItem(Observe);
            parts.BindOnCollectionChange(_ => onChange());
            foreach (object part in parts) Observe(part);
        }
    }
}
