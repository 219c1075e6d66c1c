using System.Collections;
using System.Globalization;
using System.Reflection;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Reads one table file and checks its rows.</summary>
public abstract class FileReceiver<T>(string fileName, bool isAlternative = false) : IDataReceiver where T : BaseItem, new()
{
    private const int HeaderLine = 1;

    private readonly List<Fault> unreadable = [];
    private readonly List<Fault> findings = [];

    public string FileName => fileName;

    public bool IsAlternative => isAlternative;

    public Table<T> Items { get; protected set; } = new([]);

    // The mistakes in the table. If a cell is unreadable, the mistakes that the validation has found in its row are left out, because the
    // unreadable cell may have caused them. If a column is missing, those in all rows are left out for the same reason.
    public IEnumerable<Fault> Faults => unreadable.Concat(
        findings.Where(finding => !unreadable.Exists(cell => cell.Place.Line == HeaderLine || cell.Place.Line == finding.Place.Line)));

    public bool HasError => Errors.Any();

    public string ErrorText => string.Concat(Errors.Select(finding => $"{finding}\n "));

    Type IDataReceiver.RowType => typeof(T);

    IReadOnlyList<BaseItem> IDataReceiver.Items => Items;

    private IEnumerable<Fault> Errors => findings.Where(finding => finding is { IsWarning: false, FailsOnlyBuild: false });

    private Place WholeFile => new(FileName, Line: 0, Column: "");

    public virtual async Task ReceiveAsync(IStorage storage)
    {
        unreadable.Clear();
        IStorageFile file;
        try
        {
            file = storage.GetFile(FileName);
        }
        catch (Exception error)
        {
            unreadable.Add(new Fault(WholeFile, $"{FileName} is missing"));
            throw new IOException($"Cannot get file in storage (filename: '{FileName}') {Describe(error)}", error);
        }

        try
        {
            await LoadValuesAsync(file);
        }
        catch (Exception error)
        {
            if (unreadable.Count == 0) unreadable.Add(new Fault(WholeFile, error.Message));
            throw new ParsingException($"Cannot parse file in storage (filename: '{FileName}') {Describe(error)}", error);
        }
    }

    /// <summary>
    /// Reads all rows and collects all unreadable values. If there are any, throws the first error after the whole table has been read.
    /// </summary>
    public virtual async Task LoadValuesAsync(IStorageFile container)
    {
        ParsingException? first = null;
        Items = new Table<T>(CsvReader.Parse<T>(await container.ReadStringAsync(), FileName, error =>
        {
            first ??= error;
            unreadable.Add(error.Fault ?? new Fault(WholeFile, error.Message));
        }), FileName);
        if (first is not null) throw first;
    }

    /// <summary>
    /// Checks the table's own rules and the general ones, such as unique columns, value ranges and references to other tables.
    /// </summary>
    public void Validate(IStuff stuff)
    {
        findings.Clear();
        if (Items.Count == 0 && typeof(T).IsDefined(typeof(NeedsRowsAttribute))) AddBuildError("The game needs at least one row here. ");
        ValidateUniqueness();
        ValidateLevels();
        ValidateRules(stuff);

        // The table's own rules describe a mistake more precisely, so the next checks skip the cells that these rules have reported.
        var reported = findings.Select(finding => finding.Place).ToHashSet();
        IEnumerable<Fault> general =
            [.. FindEmptyKeys(), .. FindAmbiguousIds(), .. FindNumbersOutOfRange(), .. References.FindDangling(Items, stuff)];
        findings.AddRange(general.Where(finding => !reported.Contains(finding.Place)));
        findings.AddRange(FindUnusableAmounts().Concat(FindImpossibleDraws()));
    }

    /// <summary>Checks the table's own rules. Reports mistakes with <see cref="AddError(Place, string)"/> and similar methods.</summary>
    protected virtual void ValidateRules(IStuff stuff)
    {
    }

    /// <summary>Reports a mistake without the position of a cell.</summary>
    protected void AddError(string text) => AddError(WholeFile, text);

    protected void AddError(Place place, string text) => findings.Add(new Fault(place, text));

    protected void AddBuildError(string text) => AddBuildError(WholeFile, text);

    /// <summary>Reports a mistake that fails the build, but not the validation by a host.</summary>
    protected void AddBuildError(Place place, string text) => findings.Add(new Fault(place, text) { FailsOnlyBuild = true });

    /// <summary>Reports a value that the game accepts but that is probably a mistake. The build prints a warning.</summary>
    protected void AddWarning(Place place, string text) => findings.Add(new Fault(place, text) { IsWarning = true });

    /// <summary>Returns whether all enumeration values in the row are defined members, and reports those that are not.</summary>
    protected bool HasKnownMembers(T row)
    {
        PropertyInfo[] unknown =
        [
            .. RowType.PropertiesOf(typeof(T)).Where(property => property.PropertyType.IsEnum)
                .Where(property => !Enum.IsDefined(property.PropertyType, property.GetValue(row)!)),
        ];
        foreach (PropertyInfo property in unknown)
        {
            string members = string.Join(", ", Enum.GetNames(property.PropertyType));
            AddBuildError(row.At(property.Name), $"{property.GetValue(row):D} is not one of {members}. ");
        }

        return unknown.Length == 0;
    }

    /// <summary>
    /// Tries to create an object in the same way as the game. If this fails, reports the reason as a mistake in the table.
    /// </summary>
    protected void TryBuild(Place place, Action build)
    {
        try
        {
            build();
        }
        catch (Exception error)
        {
            AddBuildError(place, error.Message);
        }
    }

    /// <summary>
    /// Tries to create an object in the same way as the game. If this fails, reports the reason and ends the validation with an exception.
    /// </summary>
    protected void MustBuild(Place? place, Action build)
    {
        try
        {
            build();
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException)
        {
            AddError(place ?? WholeFile, error.Message);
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

    private void ValidateLevels()
    {
        foreach (PropertyInfo property in RowType.PropertiesOf(typeof(T)).Where(column => column.IsDefined(typeof(ConsecutiveAttribute))))
        {
            int below = 0;
            foreach (IGrouping<int, T> step in Items.GroupBy(row => (int)property.GetValue(row)!).OrderBy(step => step.Key))
            {
                if (step.Key != below + 1)
                    AddBuildError(step.First().At(property.Name), $"{property.Name} {step.Key} does not follow {below}. ");
                below = step.Key;
            }
        }
    }

    private IEnumerable<Fault> FindEmptyKeys() =>
        from property in RowType.PropertiesOf(typeof(T))
        where property.IsDefined(typeof(UniqueAttribute))
        from row in Items
        where property.GetValue(row) is ""
        select new Fault(row.At(property.Name), "the key is missing. ") { FailsOnlyBuild = true };

    private IEnumerable<Fault> FindAmbiguousIds() =>
        from property in RowType.PropertiesOf(typeof(T))
        where property.IsDefined(typeof(SavedIdAttribute))
        from same in Items.GroupBy(row => (int)property.GetValue(row)!)
        from row in same.Key > 0 ? same.Skip(1) : same
        let text = $"{same.Key} must be above 0 and different in each row, because saved items refer to it. "
        select new Fault(row.At(property.Name), text) { FailsOnlyBuild = true };

    private IEnumerable<Fault> FindNumbersOutOfRange() =>
        from property in RowType.PropertiesOf(typeof(T))
        let range = property.GetCustomAttribute<WithinAttribute>()
        where range is not null
        from row in Items
        let cell = property.GetValue(row)
        from number in cell is IDictionary map ? map.Values.Cast<object>() : [cell]
        where !range.Contains(number)
        select new Fault(row.At(property.Name), FormattableString.Invariant($"{number} is not {range.Describe()}. "))
        {
            IsWarning = range.IsOnlyWarning(number),
        };

    private IEnumerable<Fault> FindUnusableAmounts()
    {
        foreach (T row in Items)
        {
            (string column, string? warning) = row switch
            {
                IContainDrop drop => (nameof(drop.Amount), ValidationHelper.GetAmountWarning(drop)),
                IGenericContent content =>
                    (nameof(content.ItemAmount), ValidationHelper.GetAmountWarning(content.ItemKey, content.ItemAmount)),
                ShopOffersTableBase offer => (nameof(offer.Currency), ValidationHelper.GetCurrencyWarning(offer)),
                IRecipeTableItem part =>
                    (nameof(part.IngredientKey), ValidationHelper.GetPriceWarning(part.IngredientType, part.IngredientKey)),
                StuffService step => (nameof(step.Type), ValidationHelper.GetPriceWarning(step.Group, step.Type)),
                _ => ("", null),
            };
            if (warning is not null) yield return new Fault(row.At(column), warning) { IsWarning = true };
        }
    }

    private IEnumerable<Fault> FindImpossibleDraws()
    {
        PropertyInfo? key = RowType.KeyOf(typeof(T));
        bool isDrawnByKey = key?.IsDefined(typeof(IndexedAttribute)) == true;
        return
            from chance in RowType.PropertiesOf(typeof(T))
            let effect = chance.GetCustomAttribute<ChanceAttribute>()?.EffectOfZeros
            where effect is not null
            from rows in Items.GroupBy(row => isDrawnByKey ? key!.GetValue(row) : null)
            where rows.All(row => Convert.ToDouble(chance.GetValue(row), CultureInfo.InvariantCulture) <= 0)
            select new Fault(rows.First().At(chance.Name), $"{rows.Key ?? "This table"} {effect}: all chances are 0. ")
            {
                IsWarning = true,
            };
    }

    // Returns the message of the exception without a stack trace, because designers read it.
    private static string Describe(Exception error) =>
        $"{error.GetType().Name}: {error.Message}{(error.InnerException is { } inner ? " ---> " + Describe(inner) : "")}";
}
