using System.Collections;
using System.Collections.Concurrent;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Migrates a record to the next version. Fields keep their value if both versions have a field with the same name and type.
/// </summary>
/// <remarks>
/// A migration therefore defines only the differences and cannot forget a field. Message objects that both versions share are moved, not
/// copied, so the old record must not be used any more. Messages of different versions are migrated in the same way, field by field. Any
/// other change of a field's type needs a rule.
/// </remarks>
internal sealed class Migration(int fromVersion)
{
    private static readonly ConcurrentDictionary<(MessageDescriptor From, MessageDescriptor To), FieldPair[]> FieldPairsByMessage = [];

    private readonly Dictionary<Type, List<Rule>> rulesByTarget = [];
    private readonly Dictionary<Type, Func<object?, object>> convertersByTarget = [];

    /// <summary>
    /// Defines a function that sets a field instead of copying it. All such functions run in the order of their definition, after the other
    /// fields have been copied.
    /// </summary>
    public Migration Fill<TOld, TNew>(string field, Action<TOld, TNew> fill) => Add(field, isCopied: false, fill);

    /// <summary>Defines a function that changes a field after it has been copied.</summary>
    public Migration Amend<TOld, TNew>(string field, Action<TOld, TNew> amend) => Add(field, isCopied: true, amend);

    /// <summary>Leaves a field empty in the new version although both versions have it.</summary>
    public Migration Drop<TNew>(string field) => Fill<IMessage, TNew>(field, (_, _) => { });

    /// <summary>Defines how all values of a type are converted, including missing ones.</summary>
    public Migration Convert<TOld, TNew>(Func<TOld?, TNew> convert) where TNew : notnull
    {
        convertersByTarget.Add(typeof(TNew), old => convert((TOld?)old));
        return this;
    }

    public TNew Migrate<TNew>(IMessage old) where TNew : IMessage, new() => (TNew)Migrate(old, new TNew());

    private static FieldPair[] FindFieldPairs((MessageDescriptor From, MessageDescriptor To) pair) =>
    [
        .. from target in pair.To.Fields.InFieldNumberOrder()
           join source in pair.From.Fields.InFieldNumberOrder() on target.PropertyName equals source.PropertyName
           select new FieldPair(source, target),
    ];

    private static FieldDescriptor ValueOf(FieldDescriptor field) => field.IsMap ? field.MessageType.Fields[2] : field;

    private Migration Add<TOld, TNew>(string field, bool isCopied, Action<TOld, TNew> apply)
    {
        rulesByTarget.TryAdd(typeof(TNew), []);
        rulesByTarget[typeof(TNew)].Add(new Rule(field, isCopied, (old, next) => apply((TOld)old, (TNew)next)));
        return this;
    }

    private IMessage Migrate(IMessage old, IMessage next)
    {
        List<Rule> rules = rulesByTarget.GetValueOrDefault(next.GetType()) ?? [];
        FieldPair[] fields = FieldPairsByMessage.GetOrAdd((old.Descriptor, next.Descriptor), FindFieldPairs);
        string field = "";
        try
        {
            foreach ((FieldDescriptor source, FieldDescriptor target) in fields)
            {
                field = target.PropertyName;
                if (!HasOwnRule(rules, field)) CopyField(source, old, target, next);
            }

            foreach (Rule rule in rules)
            {
                field = rule.Field;
                rule.Apply(old, next);
            }

            return next;
        }
        catch (Exception error) when (error is not OutOfMemoryException) // the next login may have enough memory
        {
            throw error is SaveUpgradeException below
                ? new SaveUpgradeException(fromVersion, $"{field}.{below.Field}", below.InnerException!)
                : new SaveUpgradeException(fromVersion, field, error);
        }

        static bool HasOwnRule(List<Rule> rules, string field) =>
            rules.Count > 0 && rules.Any(rule => !rule.IsCopied && rule.Field == field);
    }

    private void CopyField(FieldDescriptor source, IMessage old, FieldDescriptor target, IMessage next)
    {
        if (source.IsMap != target.IsMap || source.IsRepeated != target.IsRepeated) throw NoRule();

        object? value = source.Accessor.GetValue(old);
        if (target.IsMap)
        {
            var entries = (IDictionary)target.Accessor.GetValue(next);
            foreach (DictionaryEntry entry in (IDictionary)value)
                entries.Add(entry.Key, CopyValue(entry.Value, ValueOf(source), ValueOf(target)));
        }
        else if (target.IsRepeated)
        {
            var elements = (IList)target.Accessor.GetValue(next);
            foreach (object element in (IList)value)
                elements.Add(CopyValue(element, source, target));
        }
        else
        {
            target.Accessor.SetValue(next, CopyValue(value, source, target));
        }
    }

    private object? CopyValue(object? value, FieldDescriptor source, FieldDescriptor target)
    {
        if (target.FieldType != FieldType.Message) return source.FieldType == target.FieldType ? value : throw NoRule();
        if (source.FieldType == FieldType.Message && source.MessageType == target.MessageType) return value;
        if (convertersByTarget.TryGetValue(target.MessageType.ClrType, out Func<object?, object>? convert)) return convert(value);

        return value switch
        {
            null => null,
            IMessage part => Migrate(part, (IMessage)Activator.CreateInstance(target.MessageType.ClrType)!),
            _ => throw NoRule(),
        };
    }

    private static NotSupportedException NoRule() => new("the type of the field has changed, but the migration does not convert it");

    private sealed record Rule(string Field, bool IsCopied, Action<IMessage, IMessage> Apply);

    private sealed record FieldPair(FieldDescriptor Source, FieldDescriptor Target);
}
