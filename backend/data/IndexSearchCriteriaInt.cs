using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data;

/// <summary>One condition that the results of a search must meet.</summary>
public interface IIndexSearchCriteria;

/// <summary>Compares one of the searchable numbers with a value. For example, "Greater 1500" finds all numbers above 1500.</summary>
public class IndexSearchCriteriaInt(int index, DataSearchOperator @operator, int value) : IIndexSearchCriteria
{
    public int Index { get; set; } = index;

    public DataSearchOperator Operator { get; set; } = @operator;

    public int Value { get; set; } = value;
}
