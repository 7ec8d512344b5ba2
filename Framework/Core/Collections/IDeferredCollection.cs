using Halvik.Pattern;

namespace Halvik.Collections.Generic;

/// <summary>
/// A collection that may change while it is walked: whoever walks it holds it, and changes wait until
/// the last holder lets go. Counts and membership always answer as if the changes had been made already.
/// </summary>
public interface IDeferredCollection<TItem> : ICollection<TItem>, IReferenceCount;
