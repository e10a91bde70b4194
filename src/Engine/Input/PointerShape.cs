namespace Ruckus.Engine;

/// <summary>What the system's own pointer looks like.</summary>
public enum PointerShape { Arrow, Hand, Cross, No }
