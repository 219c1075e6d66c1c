using System.Collections.ObjectModel;

namespace Zelkor.ZelkorLib.Data;

/// <summary>The conditions of a search, all of which must hold.</summary>
public class IndexSearchCriteriaCollection : Collection<IIndexSearchCriteria>;
