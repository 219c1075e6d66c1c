namespace Cinderlot.Engine;

/// <summary>Marks a class whose fields are filled by a layout, such as a button together with its label.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LayoutRecordAttribute : Attribute;

/// <summary>Marks a member that layouts need not fill and that is not copied with its object. Usually, only code sets it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SetByCodeAttribute : Attribute;

/// <summary>Marks a component that the layout adds automatically if a field needs it and the object has the partner component.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AddedBesideAttribute(Type partner) : Attribute
{
    public Type Partner => partner;
}
