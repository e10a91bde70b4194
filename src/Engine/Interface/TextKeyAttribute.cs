namespace Ruckus.Engine;

/// <summary>What is given here is the key of a text: <c>./play check</c> asks for it in all languages.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Field)]
public sealed class TextKeyAttribute : Attribute;
