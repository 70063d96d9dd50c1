global using System.Numerics;
global using Tessaroon.Engine;
