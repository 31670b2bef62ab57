namespace Korvalith.Engine.Composition;

/// <summary>Marks a method that receives collaborators right after its object is made, before anybody else sees the object.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute;
