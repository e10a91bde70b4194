using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The place on the ground where a hero was sent, or where it acts.</summary>
public sealed class ActionIndicator : Component;
