using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>The game's adverts: which platform, which units, and who sees none.</summary>
public class TemplateAdvertManager : AdvertManager;
