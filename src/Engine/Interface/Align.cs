namespace Ruckus.Engine;

/// <summary>Where things stand in the room that is left over.</summary>
public enum Align { Start, Centre, End, Stretch, Between }
