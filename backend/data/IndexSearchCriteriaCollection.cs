using System.Collections.ObjectModel;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The conditions of a search. A result must meet all of them.</summary>
public class IndexSearchCriteriaCollection : Collection<IIndexSearchCriteria>;
