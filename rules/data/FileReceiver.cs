using System.Reflection;
using System.Text;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Reads one table file and checks its rows.</summary>
public abstract class FileReceiver<T>(string fileName, bool isAlternative = false) : IDataReceiver where T : BaseItem, new()
{
    private readonly StringBuilder findings = new();

    public string FileName => fileName;

    public bool IsAlternative => isAlternative;

    public Table<T> Items { get; protected set; } = new([]);

    public bool HasError => findings.Length > 0;

    public string ErrorText => findings.ToString();

    Type IDataReceiver.RowType => typeof(T);

    IReadOnlyList<BaseItem> IDataReceiver.Items => Items;

    public virtual async Task ReceiveAsync(IStorage storage)
    {
        IStorageFile file;
        try
        {
            file = storage.GetFile(FileName);
        }
        catch (Exception error)
        {
            throw new IOException($"Cannot get file in storage (filename: '{FileName}') {Describe(error)}", error);
        }

        try
        {
            await LoadValuesAsync(file);
        }
        catch (Exception error)
        {
            throw new ParsingException($"Cannot parse file in storage (filename: '{FileName}') {Describe(error)}", error);
        }
    }

    public virtual async Task LoadValuesAsync(IStorageFile container) =>
        Items = new Table<T>(CsvReader.Parse<T>(await container.ReadStringAsync(), FileName));

    /// <summary>Checks the unique columns, then the table's own rules.</summary>
    public void Validate(IStuff stuff)
    {
        findings.Clear();
        ValidateUniqueness();
        ValidateRules(stuff);
    }

    /// <summary>The rules that only this table has. They report through <see cref="AddError(Place, string)"/> and go on.</summary>
    protected virtual void ValidateRules(IStuff stuff)
    {
    }

    /// <summary>A finding about the table as a whole.</summary>
    protected void AddError(string text) => findings.Append(text).Append("\n ");

    protected void AddError(Place place, string text) => AddError(place.Before(text));

    /// <summary>Runs a check that consists of building a rules object. Its failure ends the validation of all tables.</summary>
    protected void MustBuild(Place? place, Action build)
    {
        try
        {
            build();
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException)
        {
            throw new InvalidDataException(place?.Before(error.Message) ?? $"{FileName}: {error.Message}", error);
        }
    }

    private void ValidateUniqueness()
    {
        foreach (PropertyInfo property in RowType.PropertiesOf(typeof(T)).Where(property => property.IsDefined(typeof(UniqueAttribute))))
        {
            var seen = new HashSet<object?>();
            foreach (T row in Items)
            {
                object? value = property.GetValue(row);
                if (!seen.Add(value)) AddError(row.At(property.Name), $"Unique map key ({property.Name}) duplicate value found: {value}");
            }
        }
    }

    // No stack trace: the reader is a designer.
    private static string Describe(Exception error) =>
        $"{error.GetType().Name}: {error.Message}{(error.InnerException is { } inner ? " ---> " + Describe(inner) : "")}";
}
